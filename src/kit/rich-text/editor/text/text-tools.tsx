import { type ReactNode, use, useRef } from 'react'
import { createPortal } from 'react-dom'
import { useCoveredHeight } from '~/kit/layout/use-covered-height'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { useStillWhilePressed } from '~/kit/layout/use-still-while-pressed'
import { DialogFrameContext } from '~/kit/overlays/dialog-parts'
import { mediaQueries } from '~/kit/styles/tokens'
import { useEditorState } from '../editor-context'
import { BesideText } from './beside-text'
import { InlineToolbar, type InlineToolbarProps } from './inline-toolbar'
import { LinkMenu } from './link-menu'
import * as styles from './tools.css'
import { useIsWriting } from './use-is-writing'

export interface TextToolsProps extends Omit<InlineToolbarProps, 'children'> {
  hideInlineToolbar?: boolean
  /** Where the toolbar stands, if not in its own place. Nothing is drawn while it is null. */
  toolbarPlace?: HTMLElement | null
  /** More `ToolButton`s at the end of the toolbar. */
  tools?: ReactNode
}

/**
 * The toolbar of an editor and the menu of its links. On a desk the toolbar stands above a large text, and beside what is
 * selected in a small one; on a phone it stands below the text, above the keyboard.
 */
export function TextTools({ size, hideInlineToolbar, ...toolbar }: TextToolsProps & { size: 'small' | 'large' }) {
  return (
    <>
      {!hideInlineToolbar && <PlacedToolbar {...toolbar} isSmall={size === 'small'} />}
      <LinkMenu />
    </>
  )
}

function PlacedToolbar({ toolbarPlace, isSmall, tools, ...properties }: TextToolsProps & { isSmall: boolean }) {
  const isDesk = useMediaQuery(mediaQueries.tabletPortrait)
  const toolbar = <InlineToolbar {...properties}>{tools}</InlineToolbar>
  if (toolbarPlace !== undefined) return toolbarPlace && createPortal(toolbar, toolbarPlace)
  if (isSmall && isDesk) return <SelectionToolbar>{toolbar}</SelectionToolbar>
  return <DockedToolbar isAlwaysThere={!isSmall}>{toolbar}</DockedToolbar>
}

function SelectionToolbar({ children }: { children: ReactNode }) {
  const panel = useRef<HTMLDivElement>(null)
  const isWriting = useIsWriting(panel)
  const from = useEditorState(({ selection }) => selection.from)
  const to = useEditorState(({ selection }) => selection.to)
  const hasWords = useEditorState(({ doc, selection }) => doc.textBetween(selection.from, selection.to).trim() !== '')
  // It waits until the mouse is released.
  const isSelected = useStillWhilePressed(hasWords)
  if (!isWriting || !isSelected) return null
  return (
    <BesideText ref={panel} from={from} to={to} side="above" className={styles.selectionTools}>
      {children}
    </BesideText>
  )
}

function DockedToolbar({ isAlwaysThere, children }: { isAlwaysThere: boolean; children: ReactNode }) {
  const bar = useRef<HTMLDivElement>(null)
  const isWriting = useIsWriting(bar)
  const keyboardHeight = useCoveredHeight()
  // A dialog ends above the keyboard.
  const isInDialog = use(DialogFrameContext) !== undefined
  if (!isAlwaysThere && !isWriting) return null
  return (
    <div ref={bar} className={styles.docked} style={{ '--covered': `${isInDialog ? 0 : keyboardHeight}px` }}>
      {children}
    </div>
  )
}
