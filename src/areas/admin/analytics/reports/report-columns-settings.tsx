import { useState } from 'react'
import type { ReportColumn } from '~/data/reports/report'
import { Button } from '~/kit/buttons/button'
import { Switch } from '~/kit/fields/switch'
import { RowHandle, useRowMoves } from '~/kit/lists/drag/row-moves'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { grow, row } from '~/kit/styles/arranging.css'
import type { DialogProps } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'
import { listEnabled } from './report-columns'
import * as styles from './reports.css'

/** Which columns a report has, and in which order. One always stays: without any, all would come. */
export default function ReportColumnsSettings({ resolve, close, dismiss }: DialogProps<'anlReportColumnsSettings'>) {
  const [columns, setColumns] = useState(resolve.model.columns)
  const [last, ...others] = listEnabled(columns)
  const moves = useRowMoves<HTMLUListElement>(columns.length, (from, to) =>
    setColumns((before) => {
      const moved = before.filter((_, index) => index === from)
      return before.toSpliced(from, 1).toSpliced(to, 0, ...moved)
    }),
  )
  const enable = (fieldName: string, isEnabled: boolean) =>
    setColumns((before) =>
      before.map((column): ReportColumn => (column.fieldName === fieldName ? { ...column, isEnabled } : column)),
    )
  return (
    <>
      <ModalHeader subtitle={t('REPORTS.COLUMNS.HINT', 'In the order in which the workbook has them.')}>
        {t('REPORTS.COLUMNS.TITLE', 'Columns')}
      </ModalHeader>
      <ModalBody>
        <ul ref={moves.list}>
          {columns.map(({ fieldName, isEnabled }, index) => (
            <li key={fieldName} {...moves.rowProps(index)}>
              <div className={row}>
                <RowHandle name={fieldName} {...moves.handleProps(index)} />
                <Switch
                  className={`${grow} ${styles.column}`}
                  label={fieldName}
                  checked={isEnabled}
                  disabled={others.length === 0 && fieldName === last}
                  onChange={(isOn) => enable(fieldName, isOn)}
                />
              </div>
            </li>
          ))}
        </ul>
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={() => void dismiss('cancel')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button onClick={() => close(columns)}>{t('COMMON.ACTIONS.APPLY', 'Apply')}</Button>
      </ModalFooter>
    </>
  )
}
