import type { KeyboardEvent, RefObject } from 'react'
import { useTranslations } from '~/kit/translations'
import type { RichTextContent } from '~/platform/texts/rich-text'
import type { EditorHandle } from '../../editor'
import { IdleText, NestedEditor } from '../nested-editor'
import { type TappedPoint, opensOnUse } from '../text-in-use'

interface Props {
  content?: RichTextContent
  /** Where it stands, from 0. */
  row: number
  column: number
  isUsed: boolean
  /** The keyboard comes to it first. */
  isEntry: boolean
  isInRow: boolean
  isInColumn: boolean
  /** Of the cell in use. */
  editor: RefObject<EditorHandle | null>
  onFiles(files: File[]): void
  onOpen(point?: TappedPoint): void
  onWrite(content: RichTextContent): void
  onKeyDown(event: KeyboardEvent): void
}

/** A cell, which becomes an editor when somebody comes to it. */
export function TableCell({
  content,
  row,
  column,
  isUsed,
  isEntry,
  isInRow,
  isInColumn,
  editor,
  onFiles,
  onOpen,
  onWrite,
  onKeyDown,
}: Props) {
  const { translate } = useTranslations()
  const name = translate('Row {{row}}, column {{column}}', { row: row + 1, column: column + 1 })
  const marks = { 'data-in-row': isInRow || undefined, 'data-in-column': isInColumn || undefined }
  if (isUsed) {
    return (
      <td
        {...marks}
        onKeyDown={(event) => {
          // Not those of a menu that the text has opened.
          if (event.target instanceof Node && event.currentTarget.contains(event.target)) onKeyDown(event)
        }}
      >
        <NestedEditor ref={editor} ariaLabel={name} content={content} onWrite={onWrite} onFiles={onFiles} />
      </td>
    )
  }
  return (
    <td {...marks} tabIndex={isEntry ? 0 : -1} {...opensOnUse(onOpen)}>
      <IdleText content={content} />
    </td>
  )
}
