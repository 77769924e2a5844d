import { TextButton } from '~/kit/buttons/text-button'
import { SpreadsheetDrop, type SpreadsheetDropProps } from '~/kit/fields/spreadsheet-drop'
import { stack } from '~/kit/styles/arranging.css'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'

interface Props extends Pick<SpreadsheetDropProps, 'label' | 'hint' | 'columns'> {
  /** Nobody has chosen a workbook yet, so it says what one looks like. */
  isFirst: boolean
  /** Said when nothing stands below the headings. `onRead` hears of no rows then. */
  emptyText: string
  onRead(rows: readonly Record<string, unknown>[]): void
  onSample(): void
}

/** Takes the workbook of an import, and has one to fill in. */
export const WorkbookField = ({ isFirst, hint, emptyText, onRead, onSample, ...field }: Props) => (
  <div className={stack}>
    <SpreadsheetDrop
      {...field}
      hint={isFirst ? hint : undefined}
      onRead={(rows) => onRead(rows)}
      onEmpty={() => {
        onRead([])
        notificationHelper.showWarning(emptyText)
      }}
    />
    {isFirst && (
      <div>
        <TextButton onClick={onSample}>{t('RESERVATIONS.IMPORT.SAMPLE', 'Download a sample')}</TextButton>
      </div>
    )}
  </div>
)
