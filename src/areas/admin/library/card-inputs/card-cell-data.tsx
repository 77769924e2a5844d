import { Table } from 'lucide-react'
import { toJS } from 'mobx'
import { Button } from '~/kit/buttons/button'
import { FieldFrame } from '~/kit/fields/field-frame'
import { modalService } from '~/platform/dialogs'
import { deepCopy } from '~/platform/records'
import { itemCount } from '~/platform/texts/item-count'
import { t } from '~/platform/texts/texts'
import type { CardInputProps } from './card-input'
import * as styles from './card-inputs.css'
import { readCells, readColumns, textOfCell } from './cell-rows'
import { textsOf } from './card-texts'

/** A table that opens in a dialog of its own. The first rows show what is in it. */
export function ClmCardCellData({ schema, inputValue, onChange, ...field }: CardInputProps) {
  const rows = readCells(inputValue)
  const [first] = readColumns(schema.options)
  const names = first ? rows.map((cells) => textOfCell(cells, first.key)).filter(Boolean) : []

  const openTableEditor = async () => {
    const model = {
      options: renameSettings(schema.options),
      label: schema.label,
      model: toJS(rows).map((row) => toJS(row)),
    }
    const saved = await modalService.ask({
      component: 'clmCardCellDataModal',
      size: 'card-cell-data',
      resolve: { model },
    })
    if (saved) onChange(saved)
  }
  return (
    <FieldFrame {...textsOf(field)} isGroup>
      {(labels) => (
        <div role="group" {...labels} className={styles.table}>
          <span dir="auto" className={styles.rows}>
            {names.slice(0, 4).join(', ')}
          </span>
          <span className={styles.rowCount}>{itemCount(rows.length, 'row')}</span>
          <Button category="blind" size="small" icon={Table} onClick={openTableEditor}>
            {t('LIBRARY.CARDS.EDIT_TABLE', 'Edit the table')}
          </Button>
        </div>
      )}
    </FieldFrame>
  )
}

const names = { startrows: 'startRows', minrows: 'minRows', minsparerows: 'minSpareRows' }

/** Templates write settings in small letters. */
function renameSettings(options: Record<string, unknown> = {}): Record<string, unknown> {
  const settings = deepCopy(options)
  for (const [name, ours] of Object.entries(names)) {
    if (!settings[name]) continue
    settings[ours] = settings[name]
    delete settings[name]
  }
  return settings
}
