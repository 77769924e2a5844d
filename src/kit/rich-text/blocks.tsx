/*
 * Draws a stored text as React elements. RichText resolves the internal links, then Blocks groups
 * the stored blocks and picks an element for each group, with InlineText writing the words inside.
 * Tables, toggle lists and callouts hold whole texts of their own, which go through RichText
 * again, so the drawing is recursive. Heading levels come from ViewerContext, so that a text fits
 * the outline of the page around it.
 */
import { type ReactNode, use, useMemo } from 'react'
import type { RichTextBlock, RichTextContent, RichTextEntity } from '~/platform/texts/rich-text'
import { richTextHelper } from '~/platform/texts/rich-text-helper'
import { type TextList, groupBlocks } from './block-groups'
import { ToggleLists } from './toggle-lists'
import { EmbedBlock } from './embed-block'
import { FileBlock } from './file-block'
import { ImageBlock } from './image-block'
import { InlineText } from './inline-text'
import { LinkTiles } from './link-tiles'
import { TableBlock } from './table-block'
import { headingTypes, ViewerContext } from './viewer-context'
import * as styles from './viewer.css'

interface Props {
  content: RichTextContent | null | undefined
  className?: string
}

/** A whole text, or one that stands in another: in a cell, or below a line that opens. */
export function RichText({ content, className = '' }: Props) {
  // Resolved again only when the content is another object, so content must be replaced and not
  // changed in place.
  const resolved = useMemo(() => richTextHelper.resolveInternalLinks(content), [content])
  if (!resolved) return null
  return (
    <div className={`${styles.viewer} ${className}`}>
      <Blocks content={resolved} />
    </div>
  )
}

function Blocks({ content }: { content: RichTextContent }) {
  const { entityMap } = content
  // Blocks refer to their entities by key, and the map for these belongs to the whole content, so
  // it goes along with every block.
  const inline = (block: RichTextBlock) => <InlineText block={block} entityMap={entityMap} />

  // Groups have no id of their own, so their place serves as the key.
  return groupBlocks(content).map((group, index) => {
    switch (group.kind) {
      case 'list':
        return <List key={index} list={group.list} inline={inline} />
      case 'quote':
        return (
          <blockquote key={index} className={styles.quote} dir="auto">
            {group.blocks.map((block, line) => (
              <div key={line}>{inline(block)}</div>
            ))}
          </blockquote>
        )
      case 'code':
        return (
          <pre key={index} className={styles.code} dir="ltr">
            <code>{group.blocks.map(({ text }) => text).join('\n')}</code>
          </pre>
        )
      case 'toggles':
        // RichText is handed over as a prop, because the module that draws the toggles is imported
        // by this one and would otherwise have to import it back.
        return <ToggleLists key={index} lists={group.entities.map(({ data }) => data ?? {})} Text={RichText} />
      case 'object':
        return <ObjectBlock key={index} entity={group.entity} text={group.block.text} />
      // Besides paragraphs and headings, this takes blocks of unknown types and atomic ones whose
      // entity is missing.
      case 'text':
        return (
          <TextBlock key={index} type={group.block.type}>
            {inline(group.block)}
          </TextBlock>
        )
    }
  })
}

/** A block whose type nobody knows is still a text. */
function TextBlock({ type = '', children }: { type?: string; children: ReactNode }) {
  const { headingLevel = 2, largestHeading = 0 } = use(ViewerContext)
  // The place in headingTypes, from the largest down; -1 for all that isn't a heading, also for a
  // missing type.
  const step = headingTypes.indexOf(type)
  if (step < 0) {
    // The card of a mention opens inside the text, and a <p> holds only words.
    return (
      <div role="paragraph" className={styles.paragraph} dir="auto">
        {children}
      </div>
    )
  }
  // A text inside the text may have a larger one.
  const level = headingLevel + Math.max(step - largestHeading, 0)
  // HTML ends at h6, so deeper levels stay there. With headingLevel 2 and largestHeading 1, step 1
  // becomes h2 and step 2 becomes h3. The cast only gives TypeScript one tag to check the props
  // against.
  const Heading = `h${Math.min(level, 6)}` as 'h2'
  // The look follows the stored type and not the level, so a heading looks the same wherever the
  // text stands. There are three looks, and smaller headings share the last.
  return (
    <Heading className={styles.heading[Math.min(step, 2) as 0 | 1 | 2]} dir="auto">
      {children}
    </Heading>
  )
}

/**
 * Draws the lists below an item inside its <li>, where HTML wants them, and calls itself for each
 * depth.
 */
function List({ list, inline }: { list: TextList; inline(block: RichTextBlock): ReactNode }) {
  const Element = list.isOrdered ? 'ol' : 'ul'
  return (
    <Element className={list.isOrdered ? styles.numbered : styles.bulleted} dir="auto">
      {list.items.map(({ block, deeper }, index) => (
        <li key={index}>
          {inline(block)}
          {deeper.map((one, place) => (
            <List key={place} list={one} inline={inline} />
          ))}
        </li>
      ))}
    </Element>
  )
}

/** Something between the paragraphs. */
function ObjectBlock({ entity: { type, data = {} }, text }: { entity: RichTextEntity; text: string }) {
  switch (type) {
    case 'image':
      return <ImageBlock data={data} />
    case 'video':
    case 'embed':
    case 'inlineEmbed':
      return <EmbedBlock data={data} isVideo={type === 'video'} />
    case 'file':
      return <FileBlock files={data.files ?? []} />
    case 'table':
      return <TableBlock data={data} Text={RichText} />
    case 'linkTile':
      return <LinkTiles data={data} />
    case 'callout':
      // A text of its own, with its own entities, so it can't go through the Blocks of the text
      // around it. Without a description nothing is drawn.
      return <RichText content={data.description} className={styles.callout} />
    default:
      // An entity of an unknown type still shows the words of its block, as a paragraph. A block
      // that holds only spaces is left out.
      return text?.trim() ? <TextBlock>{text}</TextBlock> : null
  }
}
