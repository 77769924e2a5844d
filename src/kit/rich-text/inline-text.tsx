import { type ReactNode, use } from 'react'
import type { RichTextBlock, RichTextContent, RichTextEntity } from '~/platform/texts/rich-text'
import { styleElements } from './inline-styles'
import { type StyledWords, splitText } from './text-pieces'
import { RichTextLink } from './rich-text-link'
import { ViewerContext } from './viewer-context'
import { textColors } from './text-colors.css'
import * as styles from './viewer.css'

/** The words of a block with their looks, links and mentions. */
export function InlineText({ block, entityMap }: { block: RichTextBlock } & Pick<RichTextContent, 'entityMap'>) {
  return splitText(block, entityMap).map(({ offset, entity, words }) => {
    const text = words.map((word) => <Words key={word.offset} {...word} />)
    return entity ? (
      <Meaning key={offset} entity={entity}>
        {text}
      </Meaning>
    ) : (
      text
    )
  })
}

function Meaning({ entity: { type, data }, children }: { entity: RichTextEntity; children: ReactNode }) {
  const { Mention } = use(ViewerContext)
  if (type === 'LINK') {
    return (
      <RichTextLink url={data?.url} openInNewTab={data?.openInNewTab}>
        {children}
      </RichTextLink>
    )
  }
  if (type.endsWith('mention')) {
    const { mention } = data ?? {}
    // Tags, and names that were typed and not chosen, lead nowhere.
    return Mention && mention?.id ? (
      <Mention mention={mention}>{children}</Mention>
    ) : (
      <span className={styles.mention}>{children}</span>
    )
  }
  return children
}

const Words = ({ text, styles: names }: StyledWords) =>
  names.reduce<ReactNode>((inner, name) => {
    const Element = styleElements[name]
    if (Element) return <Element>{inner}</Element>
    return name in textColors ? <span className={textColors[name as keyof typeof textColors]}>{inner}</span> : inner
  }, text)
