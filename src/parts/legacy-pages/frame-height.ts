/** Milliseconds between two looks at the page inside. */
const pause = 100

/**
 * Keeps a frame as high as the page inside it, which grows and shrinks on its own. For the frame's `ref`. A page of
 * another site keeps its height to itself.
 */
export function iframeResize(frame: HTMLIFrameElement): () => void {
  let timer: ReturnType<typeof setInterval> | undefined
  const follow = () => {
    const height = measure(frame)
    if (height !== undefined) frame.style.height = `${height}px`
  }
  const start = () => {
    frame.style.height = ''
    clearInterval(timer)
    timer = setInterval(follow, pause)
  }
  frame.addEventListener('load', start)
  return () => {
    frame.removeEventListener('load', start)
    clearInterval(timer)
  }
}

function measure({ contentDocument: page, contentWindow }: HTMLIFrameElement): number | undefined {
  // Between two pages a frame holds an empty document.
  if (!page?.documentElement) return undefined
  return Math.max(page.documentElement.clientHeight, contentWindow?.innerHeight ?? 0, page.body?.scrollHeight ?? 0)
}
