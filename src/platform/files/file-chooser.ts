/** Opens with `click()`. It needs no place on the page while somebody holds it. */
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

/**
 * Lets people choose files, and answers none when they change their mind. Call it while a tap is handled: a few seconds
 * later browsers refuse.
 */
export const askForFiles = ({ accept, multiple }: { accept: string; multiple: boolean }): Promise<File[]> =>
  new Promise((resolve) => {
    const chooser = createFileChooser(resolve)
    chooser.addEventListener('cancel', () => resolve([]))
    for (const end of ['change', 'cancel']) chooser.addEventListener(end, () => chooser.remove())
    // Nobody holds it, and iPhones would throw it away while people look for a picture.
    chooser.hidden = true
    document.body.append(chooser)
    chooser.accept = accept
    chooser.multiple = multiple
    chooser.click()
  })
