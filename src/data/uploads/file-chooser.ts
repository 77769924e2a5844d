/** Opens with `click()`, and needs no place on the page. */
export function createFileChooser(onChoose: (files: File[]) => void): HTMLInputElement {
  const chooser = document.createElement('input')
  chooser.type = 'file'
  chooser.addEventListener('change', () => {
    const files = [...(chooser.files ?? [])]
    // So that the same file can be chosen again.
    chooser.value = ''
    onChoose(files)
  })
  return chooser
}

/** Hears of taps, and of keys on buttons of the kit too: those tell React of a press, and the page of no click. */
export function onPress(element: Element, press: () => void): void {
  let isClicked = false
  element.addEventListener('click', () => {
    isClicked = true
    press()
  })
  element.addEventListener('keydown', () => (isClicked = false))
  element.addEventListener('keyup', (event) => {
    if (!(event instanceof KeyboardEvent) || !['Enter', ' '].includes(event.key)) return
    // The browser's own click comes right after the key.
    setTimeout(() => isClicked || press())
  })
}
