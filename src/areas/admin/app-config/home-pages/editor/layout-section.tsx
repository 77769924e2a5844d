import { Columns2, Columns3, Square } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { homepageHelper } from '~/data/theme/homepage-helper'
import { Input } from '~/kit/fields/input'
import { Select } from '~/kit/fields/select'
import { wideStack } from '~/kit/styles/arranging.css'
import { modalService } from '~/platform/dialogs'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { translatedText } from '~/platform/texts/variations'
import { readTextIn, writeTextIn } from '~/platform/texts/written-texts'
import type { HomepageStore } from '../store/homepage-store'
import { changeColumnCount, type ColumnCount, findLeavingColumns } from './column-changes'

/** In how many columns the page stands, what they are called, and which one phones begin with. */
export const HomepageEditorLayout = observer(function HomepageEditorLayout({ store }: { store: HomepageStore }) {
  const { columns } = store.page.layout
  const count = columns.length
  const usualNameOf = (index: number) => homepageHelper.getDefaultColName(count, index + 1)
  return (
    <div className={wideStack}>
      <Select
        label={t('APPCONFIG.HOMEPAGE.COLUMN_COUNT', 'Columns')}
        options={listCounts()}
        value={listCounts().find(({ value }) => value === String(count))?.value ?? null}
        onChange={(chosen) => void changeCount(store, Number(chosen) as ColumnCount)}
      />
      {count > 1 &&
        columns.map((column, index) => (
          <Input
            key={index}
            label={t('APPCONFIG.HOMEPAGE.COLUMN_NAME', 'Name of column {{number}}', { number: index + 1 })}
            placeholder={column.name || usualNameOf(index)}
            value={readTextIn(column, 'name', store.language)}
            onChange={({ target }) => writeTextIn(column, 'name', store.language, target.value)}
          />
        ))}
      {count > 1 && (
        <Select
          label={t('APPCONFIG.HOMEPAGE.PHONE_FIRST', 'Phones begin with')}
          options={columns.map((column, index) => ({
            value: String(index),
            label: translatedText(column, 'name') || usualNameOf(index),
          }))}
          value={String(
            Math.max(
              0,
              columns.some(({ isMobilePrimary }) => isMobilePrimary)
                ? columns.findIndex(({ isMobilePrimary }) => isMobilePrimary)
                : columns.findIndex(({ isPrimary }) => isPrimary),
            ),
          )}
          onChange={(chosen) =>
            change(store.page.layout, {
              columns: columns.map((column, index) => ({ ...column, isMobilePrimary: index === Number(chosen) })),
            })
          }
        />
      )}
    </div>
  )
})

const listCounts = () => [
  { value: '1', label: t('APPCONFIG.HOMEPAGE.ONE_COLUMN', 'One'), icon: Square },
  { value: '2', label: t('APPCONFIG.HOMEPAGE.TWO_COLUMNS', 'Two'), icon: Columns2 },
  { value: '3', label: t('APPCONFIG.HOMEPAGE.THREE_COLUMNS', 'Three'), icon: Columns3 },
]

/** Asks first what becomes of widgets that would lose their place. */
async function changeCount(store: HomepageStore, count: ColumnCount): Promise<void> {
  const { columns, widgets } = store.page.layout
  if (count === columns.length) return
  const leaving = findLeavingColumns(columns.length, count)
  let target: number | undefined = -1
  if (count < 3 && widgets.some(({ columnIndex }) => leaving.includes(columnIndex))) {
    target = await modalService.ask({
      component: 'homepageOrphanWidgetsModal',
      windowClass: 'modal-orphan-widgets',
      resolve: { model: { columns, widgets, newColCount: count as 1 | 2 } },
    })
  }
  if (target !== undefined) change(store.page, { layout: changeColumnCount(store.page.layout, count, target) })
}
