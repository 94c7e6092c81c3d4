/** Marks a Spanish text that is shown somewhere. The text is the key of its Basque translation. */
export const translationMarker = (text: string): string => text;
