const focusable = [
  'a[href]',
  'area[href]',
  'input:not([disabled])',
  'select:not([disabled])',
  'textarea:not([disabled])',
  'button:not([disabled])',
  'iframe',
  'object',
  'embed',
  '[tabindex="0"]',
  '[contenteditable]',
].join(',')

/** The elements inside a container that Tab can reach, in the order of the page. */
export const getFocusableElements = (container: ParentNode): HTMLElement[] => [
  ...container.querySelectorAll<HTMLElement>(focusable),
]
