/** The provider's number of the combination that was just built; nothing in any other message. */
export function readCombinationId(message: unknown): string | undefined {
  const { command, betBuilderData } = fieldsOf(message);
  const { Identifier: id } = fieldsOf(betBuilderData);
  const isId = typeof id === 'number' || (typeof id === 'string' && id !== '');
  return command === 'addToBetslip' && isId ? String(id) : undefined;
}

function fieldsOf(value: unknown): Readonly<Record<string, unknown>> {
  return typeof value === 'object' && value !== null ? (value as Record<string, unknown>) : {};
}
