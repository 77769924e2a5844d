import { Captions } from 'lucide-react'
import { type KeyboardEvent, type ReactNode, useRef, useState } from 'react'
import { keyNames } from '~/kit/layout/key-names'
import { useTranslations } from '~/kit/translations'
import * as viewer from '../../../viewer.css'
import type { BlockComponentProps } from '../../editor-plugin'
import { type Alignment, changeObject, dataOf } from '../object-data'
import { AlignmentBar } from './alignment-bar'
import { BlockDragHandle } from './block-drag-handle'
import { CaptionEditor } from './caption-editor'
import * as styles from './object-frame.css'
import { type ObjectAction, ObjectMenu } from './object-menu'

interface Props extends BlockComponentProps {
  /** What it is: "Picture". */
  name: string
  /** What can be done with it, beside moving and removing it. */
  actions?: readonly ObjectAction[]
  /** Where it can stand in the text. Those that have a choice have a caption, too. */
  alignments?: readonly Alignment[]
  /** Where its menu stands. */
  toolsPlace?: keyof typeof styles.toolsOf
  /** Stand before the menu. */
  tools?: ReactNode
  className?: string
  children: ReactNode
}

/** What all objects of a text have while somebody writes it: a menu, a place in the text, and perhaps a caption. */
export function ObjectFrame({
  block,
  blockProps,
  name,
  actions = [],
  alignments = [],
  toolsPlace = 'over',
  tools,
  className = '',
  children,
}: Props) {
  const { translate } = useTranslations()
  const [isCaptionWanted, setIsCaptionWanted] = useState(false)
  const { caption = '', alignment = 'center' } = dataOf(block)
  const shown = alignments.length === 1 ? alignments[0] : alignment
  // Beside the text, the block itself does.
  const frame = shown === 'left' || shown === 'right' ? 'wide' : (shown ?? 'center')
  const hasCaption = caption !== '' || isCaptionWanted
  const addCaption = { label: translate('Add caption'), icon: Captions, run: () => setIsCaptionWanted(true) }

  // Escape first closes a list of suggestions.
  const hasList = useRef(false)
  const lookForList = ({ currentTarget }: KeyboardEvent) =>
    void (hasList.current = currentTarget.querySelector('[role=listbox]') !== null)
  const leaveByKey = (event: KeyboardEvent<HTMLElement>) => {
    const isHere = event.target instanceof Node && event.currentTarget.contains(event.target)
    if (!isHere) return
    if (isArrowInText(event)) whenCaretStays(blockProps.setFocusToBlock)
    if (event.key !== keyNames.escape || hasList.current) return
    // The dialog around the text stays.
    event.stopPropagation()
    blockProps.setFocusToBlock()
  }
  return (
    <figure
      aria-label={name}
      className={`${styles.object} ${alignments.length > 0 ? viewer.frame[frame] : ''} ${className}`}
      onKeyDownCapture={lookForList}
      onKeyDown={leaveByKey}
    >
      <BlockDragHandle onClick={blockProps.setFocusToBlock} />
      <div className={styles.toolsOf[toolsPlace]}>
        {tools}
        {blockProps.isFocused && alignments.length > 1 && (
          <AlignmentBar
            alignments={alignments}
            alignment={alignment}
            onChange={(next) => changeObject(blockProps, { alignment: next }, { allowUndo: true })}
          />
        )}
        <ObjectMenu
          name={name}
          blockProps={blockProps}
          isOnPicture={toolsPlace === 'over'}
          actions={alignments.length > 0 && !hasCaption ? [addCaption, ...actions] : actions}
        />
      </div>
      {children}
      {hasCaption && (
        <CaptionEditor
          caption={caption}
          isNew={isCaptionWanted}
          onChange={(next, allowUndo) => changeObject(blockProps, { caption: next }, { allowUndo, alignments })}
          onLeave={() => setIsCaptionWanted(false)}
          onDone={blockProps.setFocusToBlock}
        />
      )}
    </figure>
  )
}

function isArrowInText(event: KeyboardEvent): boolean {
  const { key, target, shiftKey, ctrlKey, altKey, metaKey, nativeEvent } = event
  if (event.defaultPrevented || nativeEvent.isComposing || shiftKey || ctrlKey || altKey || metaKey) return false
  return key.startsWith('Arrow') && target instanceof HTMLElement && target.isContentEditable
}

/** At the end of a text within the text, Firefox doesn't move it on. */
function whenCaretStays(leave: () => void): void {
  const { focusNode, focusOffset } = window.getSelection() ?? {}
  setTimeout(() => {
    const after = window.getSelection()
    if (after?.focusNode === focusNode && after?.focusOffset === focusOffset) leave()
  })
}
