/** The keys that controls listen to, as `event.code` says them: `event.key` has no name for the space bar. */
export const keyNames = {
  up: 'ArrowUp',
  down: 'ArrowDown',
  left: 'ArrowLeft',
  right: 'ArrowRight',
  escape: 'Escape',
  enter: 'Enter',
  numpadEnter: 'NumpadEnter',
  space: 'Space',
  backspace: 'Backspace',
  home: 'Home',
  end: 'End',
  tab: 'Tab',
} as const
