/** Many people never press a key. */
export function helpKeyboards(): void {
  const help = async () => {
    const { keepFocus } = await import('~/kit/layout/keep-focus')
    keepFocus()
  }
  document.addEventListener('keydown', () => void help().catch(() => {}), { once: true })
}
