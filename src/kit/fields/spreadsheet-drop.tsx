import { FileSpreadsheet } from 'lucide-react'
import { useState } from 'react'
import { DropZone } from 'react-aria-components/DropZone'
import { FileTrigger } from 'react-aria-components/FileTrigger'
import { Button } from '~/kit/buttons/button'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { mediaQueries } from '~/kit/styles/tokens'
import { useTranslations } from '~/kit/translations'
import { excelToJson } from '~/platform/files/imports'
import { area } from './drop-area.css'
import { FieldFrame, type FieldTexts } from './field-frame'

export interface SheetColumn {
  /** The name of the value in each row's record. */
  key: string
  /** What stands in the sheet's first row. The key is understood too. */
  label: string
}

export interface SpreadsheetDropProps extends FieldTexts {
  columns: readonly SheetColumn[]
  /** Gets the rows of the first sheet, with what stands in these columns, and the headings of those that it left out. */
  onRead(rows: Record<string, unknown>[], unknownColumns: string[]): void
  /** Nothing stands below the headings. Unless given, the field says so. */
  onEmpty?(): void
}

/** Takes a workbook that somebody drops or chooses, and reads its first sheet. What can't be read it says itself. */
export function SpreadsheetDrop({ columns, onRead, onEmpty, error, ...texts }: SpreadsheetDropProps) {
  const { translate } = useTranslations()
  const canDrop = useMediaQuery(mediaQueries.hoverEnabled)
  const [problem, setProblem] = useState<string>()

  const read = async (file: File | undefined) => {
    if (!file) return
    setProblem(undefined)
    if (!file.name.toLowerCase().endsWith('.xlsx')) {
      setProblem(translate('Only spreadsheets that end in .xlsx can be read.'))
      return
    }
    try {
      const rows = await excelToJson(file)
      if (rows.length === 0) {
        if (onEmpty) onEmpty()
        else setProblem(translate('Nothing stands below the headings of this spreadsheet.'))
        return
      }
      const all = [...new Set(rows.flatMap((row) => Object.keys(row)))]
      const headings = findHeadings(all, columns)
      const unknown = all.filter((heading) => !headings.has(heading))
      if (headings.size > 0)
        onRead(
          rows.map((row) => pickColumns(row, headings)),
          unknown,
        )
      else setProblem(translate('The first row must name the columns: {{names}}', { names: listNames(columns) }))
    } catch {
      setProblem(translate('This file can’t be read as a spreadsheet.'))
    }
  }
  return (
    <FieldFrame {...texts} error={error ?? problem} isGroup>
      {(names) => (
        <div role="group" {...names}>
          <DropZone
            className={area}
            getDropOperation={(types) => (types.has(spreadsheet) ? 'copy' : 'cancel')}
            onDrop={async ({ items }) => {
              const [first] = items
              if (first?.kind === 'file') await read(await first.getFile())
            }}
          >
            <FileTrigger acceptedFileTypes={['.xlsx']} onSelect={(chosen) => void read(chosen?.[0])}>
              <Button category="blind" size="small" icon={FileSpreadsheet}>
                {translate('Choose a spreadsheet')}
              </Button>
            </FileTrigger>
            {canDrop && <span>{translate('or drop it here')}</span>}
          </DropZone>
        </div>
      )}
    </FieldFrame>
  )
}

const spreadsheet = 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet'

const listNames = (columns: readonly SheetColumn[]) => columns.map(({ label }) => label).join(', ')

/** The column behind each heading that there is. */
function findHeadings(headings: readonly string[], columns: readonly SheetColumn[]) {
  const simple = (text: string) => text.trim().toLowerCase()
  return new Map(
    headings.flatMap((heading) => {
      const column = columns.find(({ key, label }) => [key, label].map(simple).includes(simple(heading)))
      return column ? [[heading, column.key] as const] : []
    }),
  )
}

const pickColumns = (row: Record<string, unknown>, headings: ReadonlyMap<string, string>) =>
  Object.fromEntries([...headings].flatMap(([heading, key]) => (heading in row ? [[key, row[heading]]] : [])))
