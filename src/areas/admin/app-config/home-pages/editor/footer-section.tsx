import { ArrowLeft, ArrowRight, Plus, Trash2 } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { plainTextOfHtml } from '~/data/posts/captions'
import { Button } from '~/kit/buttons/button'
import { IconButton } from '~/kit/buttons/icon-button'
import { ColorField } from '~/kit/fields/color-field'
import { Switch } from '~/kit/fields/switch'
import { Tab, TabList, Tabs } from '~/kit/navigation/tabs'
import { HtmlField } from '~/kit/rich-text/html-field'
import { row, wideStack } from '~/kit/styles/arranging.css'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { readTextIn, writeTextIn } from '~/platform/texts/written-texts'
import type { HomepageStore } from '../store/homepage-store'

const mostColumns = 4

/** What stands below the page: a few columns of text, each to be written by itself. */
export const HomepageEditorFooter = observer(function HomepageEditorFooter({ store }: { store: HomepageStore }) {
  const { footer } = store.page
  const { columns } = footer
  const [opened, setOpened] = useState(0)
  const index = Math.min(opened, columns.length - 1)
  const column = columns[index]

  const add = () => {
    change(footer, { columns: [...columns, { content: '', variations: [] }] })
    setOpened(columns.length)
  }
  const move = (to: number) => {
    if (!column) return
    change(footer, { columns: columns.toSpliced(index, 1).toSpliced(to, 0, column) })
    setOpened(to)
  }
  const remove = () => {
    change(footer, { columns: columns.toSpliced(index, 1) })
    setOpened(0)
  }
  const addButton = (
    <div>
      <Button category="secondary" size="small" icon={Plus} disabled={columns.length >= mostColumns} onClick={add}>
        {t('APPCONFIG.HOMEPAGE.ADD_COLUMN', 'Add a column')}
      </Button>
    </div>
  )
  if (!column) return addButton
  const number = { number: index + 1 }
  return (
    <div className={wideStack}>
      {columns.length > 1 && (
        <Tabs index={index} onChange={setOpened}>
          <TabList aria-label={t('APPCONFIG.HOMEPAGE.FOOTER_COLUMNS', 'Columns of the footer')}>
            {columns.map((_, place) => (
              <Tab key={place}>{String(place + 1)}</Tab>
            ))}
          </TabList>
        </Tabs>
      )}
      <HtmlField
        key={`${index} ${store.language}`}
        label={t('APPCONFIG.HOMEPAGE.FOOTER_COLUMN', 'Column {{number}}', number)}
        placeholder={
          plainTextOfHtml(readTextIn(column, 'content', 'en')) ||
          t('APPCONFIG.HOMEPAGE.FOOTER_HINT', 'Enter column details here')
        }
        value={{ html: readTextIn(column, 'content', store.language), text: '' }}
        onChange={({ html }) => writeTextIn(column, 'content', store.language, html)}
      />
      <div className={row}>
        <IconButton
          category="iconNeutral"
          size="small"
          icon={ArrowLeft}
          disabled={index === 0}
          iconA11yMessage={t('APPCONFIG.HOMEPAGE.COLUMN_BACK', 'Move column {{number}} forward', number)}
          onClick={() => move(index - 1)}
        />
        <IconButton
          category="iconNeutral"
          size="small"
          icon={ArrowRight}
          disabled={index === columns.length - 1}
          iconA11yMessage={t('APPCONFIG.HOMEPAGE.COLUMN_ON', 'Move column {{number}} back', number)}
          onClick={() => move(index + 1)}
        />
        <IconButton
          category="iconNeutral"
          size="small"
          icon={Trash2}
          iconA11yMessage={t('APPCONFIG.HOMEPAGE.COLUMN_DELETE', 'Delete column {{number}}', number)}
          onClick={remove}
        />
      </div>
      {addButton}
      <ColorField
        label={t('APPCONFIG.HOMEPAGE.FOOTER_GROUND', 'Color of the footer')}
        hint={
          footer.backgroundColor
            ? undefined
            : t('APPCONFIG.HOMEPAGE.FOOTER_USUAL_GROUND', 'The second color of the page, unless you choose one.')
        }
        value={footer.backgroundColor ?? ''}
        clearable
        onChange={(backgroundColor) => change(footer, { backgroundColor })}
      />
      <ColorField
        label={t('APPCONFIG.HOMEPAGE.FOOTER_TEXT', 'Color of its text')}
        hint={footer.textColor ? undefined : t('APPCONFIG.HOMEPAGE.FOOTER_USUAL_TEXT', 'White, unless you choose one.')}
        value={footer.textColor ?? ''}
        clearable
        onChange={(textColor) => change(footer, { textColor })}
      />
      <Switch
        label={t('APPCONFIG.HOMEPAGE.FOOTER_ON_PHONE', 'Show it in the phone app, too')}
        checked={!footer.hideInMobile}
        onChange={(isShown) => change(footer, { hideInMobile: !isShown })}
      />
    </div>
  )
})
