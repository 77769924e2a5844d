import { useEffect, useRef, useState } from 'react'
import { AuthoredFrame } from '~/kit/media/authored-frame'
import { receiveMessages } from '~/platform/hosts/window-messages'
import { isRecord } from '~/platform/records'
import * as styles from './viewer.css'

/** A page that we write around something that only a foreign script can draw. It is as high as what it shows. */
export function WrittenPage({ html, title }: { html: string; title: string }) {
  const frame = useRef<HTMLIFrameElement>(null)
  const [height, setHeight] = useState(240)
  useEffect(
    () =>
      receiveMessages({
        // Without an origin of its own, the page is "null".
        from: (sender, origin) => sender === frame.current?.contentWindow && origin === 'null',
        read: (data) => (isRecord(data) && typeof data.pageHeight === 'number' ? data.pageHeight : undefined),
        handle: (pageHeight) => setHeight(Math.min(Math.max(pageHeight, 80), tallest)),
      }),
    [],
  )
  return (
    <AuthoredFrame ref={frame} html={html + tellsHeight()} title={title} className={styles.page} style={{ height }} />
  )
}

const tallest = 2000

const tellsHeight = () => `<script>
  new ResizeObserver(() =>
    parent.postMessage({ pageHeight: document.documentElement.offsetHeight }, ${JSON.stringify(window.location.origin)}),
  ).observe(document.documentElement)
</script>`
