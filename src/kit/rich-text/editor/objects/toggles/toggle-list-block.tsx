import { ChevronDown } from 'lucide-react'
import { useRef, useState } from 'react'
import { flushSync } from 'react-dom'
import { Icon } from '~/kit/icons/icon'
import { useTranslations } from '~/kit/translations'
import type { EntityData } from '~/platform/texts/rich-text'
import * as viewer from '../../../viewer.css'
import type { EditorHandle } from '../../editor'
import type { BlockComponentProps } from '../../editor-plugin'
import { focusAfterMenu } from '../frame/focus-after-menu'
import { ObjectFrame } from '../frame/object-frame'
import { useNewObject } from '../insert-object'
import { NestedEditor, useFilesBelow } from '../nested-editor'
import { changeObject, dataOf } from '../object-data'
import { ToggleListHeader } from './toggle-list-header'
import * as styles from './toggle-list.css'

/** A line and the text that it opens, while somebody writes them. */
export function ToggleListBlock({ block, blockProps }: BlockComponentProps) {
  const { translate } = useTranslations()
  const [isOpen, setIsOpen] = useState(false)
  const line = useRef<HTMLTextAreaElement>(null)
  const text = useRef<EditorHandle>(null)
  const addBelow = useFilesBelow(blockProps)
  const { header = '', description } = dataOf(block)
  const change = (changes: EntityData) => changeObject(blockProps, changes, { allowUndo: false })
  useNewObject(block, () => {
    setIsOpen(true)
    focusAfterMenu(() => line.current)
  })
  const writeBelow = () => {
    flushSync(() => setIsOpen(true))
    text.current?.focus()
  }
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
          onEnter={writeBelow}
        />
      </div>
      {isOpen && (
        <div className={`${viewer.toggleText} ${styles.text}`}>
          <NestedEditor
            ref={text}
            ariaLabel={translate('What the line opens')}
            placeholder={translate('What the line opens')}
            content={description}
            onWrite={(next) => change({ description: next })}
            onFiles={addBelow}
          />
        </div>
      )}
    </ObjectFrame>
  )
}
