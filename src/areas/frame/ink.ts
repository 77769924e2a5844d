/** A text's colour in the navigation: its own, unless the account has chosen a ground on which that can't be read. */
export const ink = (own: string): string => `var(--ink, ${own})`
