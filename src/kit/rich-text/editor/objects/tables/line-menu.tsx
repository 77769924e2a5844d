/*
 * Offers to add, move and remove for one line of a table, and serves rows and columns alike. The
 * axis picks words and icons, while the given line does the actual work on the rows. Each entry
 * reads the rows when it is run, computes new ones and hands them to onChange, so the menu keeps
 * no table of its own.
 */
import { ArrowDown, ArrowLeftToLine, ArrowRightToLine, ArrowUp, Plus, Trash2 } from 'lucide-react'
import { Button } from '~/kit/buttons/button'
import { useTranslations } from '~/kit/translations'
import { ActionMenu } from '../frame/object-menu'
import type { Line, TableRows } from './table-rows'

interface Props {
  axis: 'row' | 'column'
  label: string
  line: Line
  /** Of the one in use. */
  index: number
  /**
   * How many lines the axis has; the last one can't move further.
   */
  count: number
  readRows(): TableRows
  onChange(rows: TableRows, allowUndo: boolean): void
}

/** What can be done with a row or a column of a table. Only what is gone needs an undo. */
export function LineMenu({ axis, label, line, index, count, readRows, onChange }: Props) {
  const { translate } = useTranslations()
  const isRow = axis === 'row'
  // Answers a function, so nothing is read or changed while the menu is drawn. New lines go in at
  // this index: for row 2, above is 2 and below is 3.
  const add = (at: number) => () => onChange(line.add(readRows(), at), false)
  // Leaves bounds to the entries, which are disabled at either end.
  const move = (to: number) => () => onChange(line.move(readRows(), index, to), false)
  return (
    <ActionMenu
      title={label}
      align="start"
      groups={[
        [
          {
            label: isRow ? translate('Add a row above it') : translate('Add a column before it'),
            icon: Plus,
            run: add(index),
          },
          {
            label: isRow ? translate('Add a row below it') : translate('Add a column after it'),
            icon: Plus,
            run: add(index + 1),
          },
        ],
        [
          {
            label: isRow ? translate('Move up') : translate('Move to the front'),
            icon: isRow ? ArrowUp : ArrowLeftToLine,
            isDisabled: index <= 0,
            run: move(index - 1),
          },
          {
            label: isRow ? translate('Move down') : translate('Move to the back'),
            icon: isRow ? ArrowDown : ArrowRightToLine,
            isDisabled: index >= count - 1,
            run: move(index + 1),
          },
        ],
        [
          {
            label: isRow ? translate('Remove the row') : translate('Remove the column'),
            icon: Trash2,
            isNegative: true,
            // True makes this a step to undo.
            run: () => onChange(line.remove(readRows(), index), true),
          },
        ],
      ]}
      renderButton={(trigger) => (
        <Button {...trigger} data-axis={axis} category="icon" size="small" dropdown>
          {label}
        </Button>
      )}
    />
  )
}
