/**
 * While somebody writes in the calendar around the pane, nothing in here takes the keyboard: no field of a dialog that has
 * just arrived, and no menu that hands the focus back. Browsers let frames do that, and the rest of the word would end up
 * here. Whoever comes to the pane, by hand or by key, has it as anywhere.
 */
export function leaveKeyboardToCalendar(): void {
  if (window.parent === window || isLeft !== undefined) return
  isLeft = !document.hasFocus()
  window.addEventListener('blur', () => (isLeft = true))
  for (const coming of ['focus', 'pointerdown', 'keydown', 'click']) {
    window.addEventListener(coming, ({ isTrusted }) => (isLeft &&= !isTrusted), true)
  }
  const { focus } = HTMLElement.prototype
  HTMLElement.prototype.focus = function focusUnlessLeft(options) {
    if (!isLeft) focus.call(this, options)
  }
}

/** Missing as long as the pane hasn't been opened. */
let isLeft: boolean | undefined
