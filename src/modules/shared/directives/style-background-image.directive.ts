import { Directive, computed, input } from '@angular/core';

/** Shows a picture behind its element. */
@Directive({ selector: '[styleBackgroundImage]', host: { '[style.background-image]': 'image()' } })
export class StyleBackgroundImageDirective {
  readonly styleBackgroundImage = input<string | null>();

  protected readonly image = computed(() => {
    const address = this.styleBackgroundImage();
    return address ? `url('${address.replace(/['\\\n]/g, percentEscape)}')` : '';
  });
}

/** The character could end the address early. */
function percentEscape(character: string): string {
  return `%${character.charCodeAt(0).toString(16).padStart(2, '0')}`;
}
