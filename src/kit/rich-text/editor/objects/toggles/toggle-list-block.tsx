/*
 * Edits an expandable text: a header line that is always there and a description shown only while
 * the block is open. The description appears as idle text until somebody comes to it, then as a
 * nested editor. Both are written into the same block through changeObject. Enter in the header,
 * or a tap or keyboard focus on the idle text, leads to write, which opens the block, puts the
 * editor in place and focuses it.
 */
import { ChevronDown } from 'lucide-react'
import { useRef, useState } from 'react'
import { flushSync } from 'react-dom'
import { Icon } from '~/kit/icons/icon'
import { useTranslations } from '~/kit/translations'
import { type EntityData, type RichTextContent, isBlankText } from '~/platform/texts/rich-text'
import * as viewer from '../../../viewer.css'
import type { EditorHandle } from '../../editor'
import type { BlockComponentProps } from '../../editor-plugin'
import { focusAfterMenu } from '../frame/focus-after-menu'
import { ObjectFrame } from '../frame/object-frame'
import { useNewObject } from '../insert-object'
import { IdleText, NestedEditor, useFilesBelow } from '../nested-editor'
import { changeObject, dataOf } from '../object-data'
import { type TappedPoint, opensOnUse, useTextInUse } from '../text-in-use'
import { ToggleListHeader } from './toggle-list-header'
import * as styles from './toggle-list.css'

/** A line and the text that it opens, while somebody writes them. */
export function ToggleListBlock({ block, blockProps }: BlockComponentProps) {
  const { translate } = useTranslations()
  // Lives in the component and not in the block's data, so opening and closing doesn't change the
  // text.
  const [isOpen, setIsOpen] = useState(false)
  // Either 'description' or undefined. It goes back to undefined when the object itself gets
  // selected, which brings the idle text back.
  const [usedText, setUsedText] = useTextInUse({ block, blockProps })
  const line = useRef<HTMLTextAreaElement>(null)
  const text = useRef<EditorHandle>(null)
  const addBelow = useFilesBelow(blockProps)
  const { header = '', description } = dataOf(block)
  const change = (changes: EntityData) => changeObject(blockProps, changes, { allowUndo: false })
  useNewObject(block, () => {
    setIsOpen(true)
    // Passed as a function, so the ref is read when the focus is due.
    focusAfterMenu(() => line.current)
  })
  const write = (point?: TappedPoint) => {
    // At once, or a phone wouldn't open its keyboard.
    flushSync(() => {
      setIsOpen(true)
      setUsedText('description')
    })
    // The ref is filled only because flushSync has already drawn the editor; with an ordinary
    // update it would still be null here and the focus would be lost. Without a point, as after
    // Enter, no tapped place is passed on.
    text.current?.focus(point)
  }
  // Closing takes the editor away but leaves usedText set, so opening again shows the editor
  // directly.
  return (
    <ObjectFrame
      {...{ block, blockProps }}
      name={translate('Expandable text')}
      toolsPlace="beside"
      className={styles.list}
    >
      <div className={styles.header}>
        <button
          type="button"
          className={styles.opener}
          aria-label={translate('toggle list')}
          aria-expanded={isOpen}
          onClick={() => setIsOpen(!isOpen)}
        >
          <Icon path={ChevronDown} className={styles.mark} />
        </button>
        <ToggleListHeader
          ref={line}
          content={header}
          onChange={(next) => change({ header: next })}
          onEnter={() => write()}
        />
      </div>
      {isOpen && (
        <div className={`${viewer.toggleText} ${styles.text}`}>
          {usedText ? (
            <NestedEditor
              ref={text}
              ariaLabel={translate('What the line opens')}
              placeholder={translate('What the line opens')}
              content={description}
              onWrite={(next) => change({ description: next })}
              onFiles={addBelow}
            />
          ) : (
            <ReadyText content={description} onOpen={write} />
          )}
        </div>
      )}
    </ObjectFrame>
  )
}

/** What the line opens, until somebody writes in it. */
function ReadyText({ content, onOpen }: { content?: RichTextContent; onOpen(point?: TappedPoint): void }) {
  const { translate } = useTranslations()
  // The tabIndex lets the keyboard reach the text, and that focus alone opens it. A blank text
  // shows the hint, which leaves something to see and tap.
  return (
    <div tabIndex={0} className={styles.idleText} {...opensOnUse(onOpen)}>
      {isBlankText(content ?? {}) ? (
        <span className={styles.hint}>{translate('What the line opens')}</span>
      ) : (
        <IdleText content={content} />
      )}
    </div>
  )
}
