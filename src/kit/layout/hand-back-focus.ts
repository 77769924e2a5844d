/**
 * For a bar that goes by itself once it has nothing to say: <footer ref={handBackFocus}>. Whoever is in it by keyboard goes on
 * from where they came. After a tap nothing happens, or a phone would bring its keyboard again.
 */
export function handBackFocus(bar: HTMLElement | null) {
  if (!bar) return
  let origin: EventTarget | null = document.activeElement
  const remember = ({ relatedTarget }: FocusEvent) => {
    if (relatedTarget instanceof Node && !bar.contains(relatedTarget)) origin = relatedTarget
  }
  bar.addEventListener('focusin', remember)
  return () => {
    bar.removeEventListener('focusin', remember)
    if (bar.querySelector(':focus-visible') && origin instanceof HTMLElement) origin.focus()
  }
}
