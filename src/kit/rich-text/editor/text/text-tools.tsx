import { type ReactNode, type Ref, use, useRef } from 'react'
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
  /**
   * Where the toolbar stands, if not in its own place. Nothing is drawn while it is null. On a desk, that of a small text stays
   * beside what is selected.
   */
  toolbarPlace?: HTMLElement | null
  /** More `ToolButton`s at the end of the toolbar. */
  tools?: ReactNode
  /** Gets the element in which texts within this one show their toolbar. It takes the place of this one meanwhile. */
  innerToolbarRef?: Ref<HTMLElement>
  /** The text stands in another. Its toolbar stands at its place also on a desk. */
  isInner?: boolean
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

function PlacedToolbar({
  toolbarPlace,
  isSmall,
  isInner = false,
  innerToolbarRef,
  tools,
  ...properties
}: TextToolsProps & { isSmall: boolean }) {
  const isDesk = useMediaQuery(mediaQueries.tabletPortrait)
  const toolbar = <InlineToolbar {...properties}>{tools}</InlineToolbar>
  if (isSmall && isDesk && !isInner) return <SelectionToolbar>{toolbar}</SelectionToolbar>
  const shown = isSmall ? (
    <WhileWriting>{toolbar}</WhileWriting>
  ) : (
    <>
      {innerToolbarRef && <div ref={innerToolbarRef as Ref<HTMLDivElement>} className={styles.innerToolbar} />}
      {toolbar}
    </>
  )
  if (toolbarPlace !== undefined) return toolbarPlace && createPortal(shown, toolbarPlace)
  return <DockedToolbar>{shown}</DockedToolbar>
}

function SelectionToolbar({ children }: { children: ReactNode }) {
  const panel = useRef<HTMLDivElement>(null)
  const isWriting = useIsWriting(panel)
  const from = useEditorState(({ selection }) => (selection.empty ? undefined : selection.from))
  const to = useEditorState(({ selection }) => (selection.empty ? undefined : selection.to))
  const hasWords = useEditorState(({ doc, selection }) => doc.textBetween(selection.from, selection.to).trim() !== '')
  // It waits until the mouse is released.
  const isSelected = useStillWhilePressed(hasWords)
  if (!isWriting || !isSelected || from === undefined || to === undefined) return null
  return (
    <BesideText ref={panel} from={from} to={to} side="above" className={styles.selectionTools}>
      {children}
    </BesideText>
  )
}

function WhileWriting({ children }: { children: ReactNode }) {
  const tools = useRef<HTMLDivElement>(null)
  // A tap on the button beside the text leaves the text first. That must not move the button away from the finger.
  const isWriting = useStillWhilePressed(useIsWriting(tools))
  return isWriting && <div ref={tools}>{children}</div>
}

function DockedToolbar({ children }: { children: ReactNode }) {
  const keyboardHeight = useCoveredHeight()
  // A dialog ends above the keyboard, and covers the menu at the lower edge.
  const isInDialog = use(DialogFrameContext) !== undefined
  const lowerEdge = isInDialog ? 0 : keyboardHeight
  return (
    <div className={styles.docked} style={isInDialog || keyboardHeight ? { '--lower-edge': `${lowerEdge}px` } : {}}>
      {children}
    </div>
  )
}
