import { type HTMLAttributes, useEffect, useState } from 'react'
import { type ColorToken, colors } from '~/kit/styles/tokens'
import { fetchInTime } from '~/platform/requests/fetch-in-time'
import { markupCleaner } from '~/platform/texts/markup'
import * as styles from './svg-image.css'

interface Props extends Omit<HTMLAttributes<HTMLSpanElement>, 'color' | 'children'> {
  /** The address of the SVG file. */
  path: string
  color?: ColorToken
}

/** An illustration that takes its colour from a token, so it follows the organisation's brand. */
export function SvgImage({ path, color = colors.brand1, className = '', style, ...attributes }: Props) {
  const [markup, setMarkup] = useState('')
  useEffect(() => {
    let isWanted = true
    loadSvg(path).then(
      (markup) => isWanted && setMarkup(markup),
      // It only decorates: people miss nothing without it.
      () => isWanted && setMarkup(''),
    )
    return () => {
      isWanted = false
    }
  }, [path])

  return (
    <span
      {...attributes}
      role="img"
      aria-hidden
      className={`${styles.image} ${className}`}
      style={{ ...style, fill: color }}
      dangerouslySetInnerHTML={{ __html: markup }}
    />
  )
}

async function loadSvg(path: string): Promise<string> {
  const [response, cleaner] = await Promise.all([fetchInTime(path), markupCleaner.load()])
  return response.ok ? cleaner.cleanSvg(await response.text()) : ''
}
