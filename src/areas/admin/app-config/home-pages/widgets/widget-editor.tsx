import { ArrowLeft, RotateCcw, Trash2 } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useEffect, useRef, useState } from 'react'
import type { HomepageWidget, WidgetType } from '~/data/theme/homepage'
import { homepageHelper } from '~/data/theme/homepage-helper'
import { getWidgetNameByType } from '~/data/theme/widget-labels'
import { Button } from '~/kit/buttons/button'
import { useSettledFirst } from '~/kit/fields/saved-together'
import { Input } from '~/kit/fields/input'
import { NumberField } from '~/kit/fields/number-field'
import { Select } from '~/kit/fields/select'
import { Switch } from '~/kit/fields/switch'
import { TextArea } from '~/kit/fields/text-area'
import { IconField } from '~/kit/icons/icon-field'
import { wideStack, wrappingRow } from '~/kit/styles/arranging.css'
import { text } from '~/kit/styles/text.css'
import { BannerForm } from '~/parts/widget-forms/banner-form'
import { ShortcutsForm } from '~/parts/widget-forms/shortcuts-form'
import { WebFrameForm } from '~/parts/widget-forms/web-frame-form'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { readTextIn, writeTextIn } from '~/platform/texts/written-texts'
import type { EditedWidget } from '../store/edited-homepage'
import type { HomepageStore } from '../store/homepage-store'
import { AssistantForm } from './assistant-form'
import { HeroBannerForm } from './hero-banner-form'
import { NewsForm } from './news-form'
import { PostFilterFields } from './post-filter-fields'
import { CountField, HeightFields, MobileLayoutField } from './widget-fields'
import { moveToColumn, rememberWidget, removeWidget } from './widget-order'

interface Props {
  store: HomepageStore
  widget: EditedWidget
  /** A file is on its way. */
  onBusy(isBusy: boolean): void
}

/** All that people settle about a widget of a home page. Give it the widget's id as its `key`. */
export const HomepageWidgetEditor = observer(function HomepageWidgetEditor({ store, widget, onBusy }: Props) {
  const { layout } = store.page
  const [putBack] = useState(() => rememberWidget(layout, widget.id))
  const heading = useRef<HTMLHeadingElement>(null)
  useEffect(() => heading.current?.focus(), [])
  // Uploads end with their fields.
  useEffect(() => () => onBusy(false), [onBusy])
  const kind = getWidgetNameByType(widget.type)
  const { display } = widget.config
  const close = () => store.select(undefined)
  const leave = useSettledFirst(close)
  return (
    <section aria-label={kind} className={wideStack}>
      <div>
        <Button category="blind" size="small" icon={ArrowLeft} onClick={leave}>
          {t('APPCONFIG.WIDGETS.BACK', 'All parts of the page')}
        </Button>
      </div>
      <h3 ref={heading} tabIndex={-1} className={text.heading4}>
        {kind}
      </h3>
      {widget.type !== 'Welcome' && (
        <>
          <Input
            label={t('COMMON.LABELS.NAME', 'Name')}
            placeholder={widget.name || kind}
            value={readTextIn(widget, 'name', store.language)}
            maxLength={100}
            onChange={({ target }) => writeTextIn(widget, 'name', store.language, target.value)}
          />
          {namedAbove.has(widget.type) && (
            <Switch
              label={t('EMPLOYEEAPP.COMMUNITY.WIDGETS.SHOW_TITLE', 'Show the name above it')}
              checked={display.title?.show ?? Boolean(widget.name)}
              onChange={(show) => change(display, { title: { show } })}
            />
          )}
        </>
      )}
      {layout.columns.length > 1 && (
        <Select
          label={t('APPCONFIG.WIDGETS.COLUMN', 'Column')}
          options={layout.columns.map((column, index) => ({
            value: String(index),
            label: column.name || homepageHelper.getDefaultColName(layout.columns.length, index + 1),
          }))}
          value={String(widget.columnIndex)}
          onChange={(column) => moveToColumn(layout, widget.id, Number(column))}
        />
      )}
      <OwnSettings widget={widget} language={store.language} onBusy={onBusy} />
      <div className={wrappingRow}>
        <Button
          category="secondary"
          size="small"
          icon={RotateCcw}
          onClick={() => {
            putBack(store.page.layout)
            close()
          }}
        >
          {t('APPCONFIG.WIDGETS.UNDO', 'Undo what I changed here')}
        </Button>
        <Button
          category="blind"
          size="small"
          icon={Trash2}
          onClick={() => {
            removeWidget(store.page.layout, widget.id)
            close()
          }}
        >
          {t('COMMON.ACTIONS.DELETE', 'Delete')}
        </Button>
      </div>
    </section>
  )
})

/** The others settle for themselves what stands above them. */
const namedAbove = new Set<WidgetType>(['Banner', 'Shortcuts', 'WebFrame'])

interface OwnProps extends Pick<Props, 'onBusy'> {
  widget: HomepageWidget
  language: string
}

const OwnSettings = observer(function OwnSettings({ widget, language, onBusy }: OwnProps) {
  switch (widget.type) {
    case 'Welcome': {
      const { data } = widget.config
      return (
        <TextArea
          label={t('APPCONFIG.WIDGETS.GREETING', 'Greeting')}
          hint={t(
            'APPCONFIG.WIDGETS.GREETING_HINT',
            '{Salutation}, {FirstName} and {LastName} stand for the time of day and whoever reads it.',
          )}
          placeholder={data.message || t('APPCONFIG.WIDGETS.ENTER_GREETING', 'Enter custom welcome message')}
          value={readTextIn(data, 'message', language)}
          rows={3}
          onChange={({ target }) => writeTextIn(data, 'message', language, target.value)}
        />
      )
    }
    case 'Shortcuts': {
      const { data } = widget.config
      return (
        <ShortcutsForm
          data={data}
          language={language}
          onUploadStateChange={onBusy}
          iconField={IconField}
          layoutFields={
            <>
              <MobileLayoutField
                value={data.mobileLayout}
                onChange={(mobileLayout) => change(data, { mobileLayout })}
              />
              <NumberField
                label={t('APPCONFIG.WIDGETS.PHONE_COLUMNS', 'Beside each other on phones')}
                min={1}
                max={4}
                value={data.mobileColCount || 3}
                onChange={(mobileColCount) => change(data, { mobileColCount: mobileColCount ?? 3 })}
              />
            </>
          }
        />
      )
    }
    case 'Banner': {
      const { data } = widget.config
      const editFilter = (changes: typeof data.filter) => change(data, { filter: { ...data.filter, ...changes } })
      return (
        <>
          <BannerForm
            data={data}
            onUploadStateChange={onBusy}
            postFields={
              <>
                <PostFilterFields value={data.filter ?? {}} onChange={editFilter} />
                <CountField
                  value={data.filter?.maxResults || 1}
                  onChange={(maxResults) => editFilter({ maxResults })}
                />
              </>
            }
          />
          <HeightFields widget={widget} />
        </>
      )
    }
    case 'WebFrame':
      return (
        <>
          <WebFrameForm data={widget.config.data} />
          <HeightFields widget={widget} />
        </>
      )
    case 'ConversationalAi':
      return (
        <>
          <AssistantForm data={widget.config.data} />
          <HeightFields widget={widget} />
        </>
      )
    case 'Map':
      return <HeightFields widget={widget} />
    case 'HeroBanner':
      return <HeroBannerForm data={widget.config.data} language={language} onBusy={onBusy} />
    case 'RecentPosts':
      return <NewsForm data={widget.config.data} language={language} />
    case 'FeaturedPosts': {
      const { data } = widget.config
      return (
        <>
          <PostFilterFields
            value={data.filter ?? {}}
            lacking={['Poll', 'Question']}
            onChange={(changes) => change(data, { filter: { ...data.filter, ...changes } })}
          />
          <CountField value={data.maxResults} onChange={(maxResults) => change(data, { maxResults })} />
        </>
      )
    }
    case 'AppLinks':
    case 'RecentFeeds': {
      const { data } = widget.config
      return (
        <>
          <CountField value={data.maxResults} onChange={(maxResults) => change(data, { maxResults })} />
          <MobileLayoutField value={data.mobileLayout} onChange={(mobileLayout) => change(data, { mobileLayout })} />
        </>
      )
    }
    case 'Bookmarks':
    case 'UpcomingEvents':
    case 'UpcomingReservations': {
      const { data } = widget.config
      return <MobileLayoutField value={data.mobileLayout} onChange={(mobileLayout) => change(data, { mobileLayout })} />
    }
    default:
      return null
  }
})
