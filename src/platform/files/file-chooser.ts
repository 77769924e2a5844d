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

/**
 * Lets people choose files, and answers none when they change their mind. Call it while a tap is handled: a few seconds
 * later browsers refuse.
 */
export const askForFiles = ({ accept, multiple }: { accept: string; multiple: boolean }): Promise<File[]> =>
  new Promise((resolve) => {
    const chooser = createFileChooser(resolve)
    chooser.addEventListener('cancel', () => resolve([]))
    chooser.accept = accept
    chooser.multiple = multiple
    chooser.click()
  })
