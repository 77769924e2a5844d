/** Milliseconds. */
const firstPause = 500
const pauseForPictures = 3000
/** After a release they may be gone for good. */
const mostTries = 6

/**
 * Styles that got lost are asked for again: once their code has come, the build takes them for there. Until the client has
 * started, the page itself does it. Pictures get a second chance, unless something else has taken their place.
 */
export function askForLostFiles(): void {
  const tries = new WeakMap<EventTarget, number>()
  const onError = ({ target }: Event) => {
    if (target instanceof HTMLImageElement && !tries.has(target)) {
      tries.set(target, 1)
      setTimeout(() => target.isConnected && (target.src = target.currentSrc || target.src), pauseForPictures)
    }
    if (!(target instanceof HTMLLinkElement) || target.rel !== 'stylesheet') return
    const count = tries.get(target) ?? 0
    if (count === mostTries) return
    setTimeout(
      () => {
        if (!target.isConnected) return
        const next = document.createElement('link')
        Object.assign(next, { rel: 'stylesheet', href: target.href })
        tries.set(next, count + 1)
        target.replaceWith(next)
      },
      firstPause * 2 ** count,
    )
  }
  window.addEventListener('error', onError, { capture: true })
}
