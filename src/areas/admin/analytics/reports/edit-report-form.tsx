import { Columns3, Lock, LockOpen } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { ReportColumn } from '~/data/reports/report'
import { Button } from '~/kit/buttons/button'
import { FieldFrame } from '~/kit/fields/field-frame'
import { boxButton } from '~/kit/fields/field.css'
import { Icon } from '~/kit/icons/icon'
import { row, widerStack } from '~/kit/styles/arranging.css'
import { OvFormRenderer } from '~/parts/forms/form-renderer'
import { modalService } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'
import { listEnabled } from './report-columns'
import type { ReportFormInput } from './report-inputs'

interface Props {
  inputs: readonly ReportFormInput[]
  onAnswer(inputs: ReportFormInput[]): void
  columns: readonly ReportColumn[]
  onColumnsChange(columns: ReportColumn[]): void
  /** For whoever prepares a template: each question can be locked, and the columns, too. */
  locks?: { areColumnsLocked: boolean; onColumnsLock(areLocked: boolean): void }
  /** The template has settled them. */
  hidesColumns?: boolean
}

/** What a report holds: answers to what its template asks, and its columns. */
export const AnlEditReportForm = observer(function AnlEditReportForm({
  inputs,
  onAnswer,
  columns,
  onColumnsChange,
  locks,
  hidesColumns = false,
}: Props) {
  const label = t('REPORTS.COLUMNS.TITLE', 'Columns')
  const editColumns = async () => {
    const chosen = await modalService.ask({
      component: 'anlReportColumnsSettings',
      size: 'report-columns-settings',
      resolve: { model: { columns: [...columns] } },
    })
    if (chosen) onColumnsChange(chosen)
  }
  return (
    <div className={widerStack}>
      <OvFormRenderer
        model={inputs}
        options={{ isLockable: locks !== undefined }}
        onChange={({ value }) => onAnswer(value)}
      />
      {!hidesColumns && (
        <FieldFrame isGroup label={label}>
          {(names) => (
            <div role="group" {...names} className={row}>
              <Button category="secondary" icon={Columns3} onClick={() => void editColumns()}>
                {t('REPORTS.COLUMNS.COUNT', '{{number}} of {{total}} columns', {
                  number: listEnabled(columns).length,
                  total: columns.length,
                })}
              </Button>
              {locks && (
                <button
                  type="button"
                  className={boxButton}
                  aria-label={t('FORMS.ACTIONS.LOCK', 'Lock “{{name}}”', { name: label })}
                  aria-pressed={locks.areColumnsLocked}
                  onClick={() => locks.onColumnsLock(!locks.areColumnsLocked)}
                >
                  <Icon path={locks.areColumnsLocked ? Lock : LockOpen} size={20} />
                </button>
              )}
            </div>
          )}
        </FieldFrame>
      )}
    </div>
  )
})
