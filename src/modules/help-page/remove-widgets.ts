import type { LiveAgent, LiveAgentButton } from '@modules/shared/services/scripts/live-agent';

/** Takes the windows of the provider's button out of the page: the provider alone would leave them there. */
export function removeWidgets(document: Document, { instance }: LiveAgent, button: LiveAgentButton): void {
  const remove = (id: string | undefined, otherId: string) =>
    ((id && document.getElementById(id)) || document.getElementById(otherId))?.remove();
  try {
    for (const { form, chat } of instance.getAllWidget(button.getId())) {
      remove(form?.id, `if${button.elementId}`);
      remove(chat?.id, `ic${button.elementId}`);
    }
    instance.removeWidget(button.getId());
    instance.elements = [];
  } catch (error) {
    console.error('A window of the live chat stays in the page:', error);
  }
}
