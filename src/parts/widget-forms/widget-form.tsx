import { observer } from 'mobx-react-lite'
import { useEffect, useEffectEvent, useState } from 'react'
import type { HomepageWidget } from '~/data/theme/homepage'
import { getWidgetNameByType } from '~/data/theme/widget-labels'
import { Input } from '~/kit/fields/input'
import { NumberField } from '~/kit/fields/number-field'
import { Switch } from '~/kit/fields/switch'
import { FieldPair } from '~/kit/layout/page-parts'
import { widerStack } from '~/kit/styles/arranging.css'
import { LanguageMenu } from '~/parts/translations/language-menu'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { readTextIn, writeTextIn } from '~/platform/texts/written-texts'
import { BannerForm } from './banner-form'
import { ShortcutsForm } from './shortcuts-form'
import { WebFrameForm } from './web-frame-form'
import { useWidgetTranslating } from './widget-texts'

interface Props {
  /** Observable, and changed in place. */
  widget: HomepageWidget
  /** Where it stands on a desk: in a main column, or beside one. */
  size: 'large' | 'small'
  /** Something is on its way that belongs to it: a picture, or a translation. */
  onBusy(isBusy: boolean): void
}

/** All that people settle about a widget. Kinds without settings of their own have a name and a height. */
export const WidgetForm = observer(function WidgetForm({ widget, size, onBusy }: Props) {
  const [language, setLanguage] = useState('en')
  const [isUploading, setIsUploading] = useState(false)
  const { languages, isTranslating, translate } = useWidgetTranslating(widget, language)
  const isBusy = isUploading || isTranslating
  const tell = useEffectEvent(() => onBusy(isBusy))
  useEffect(() => tell(), [isBusy])

  const { display } = widget.config
  return (
    <div className={widerStack}>
      {languages.length > 1 && (
        <div>
          <LanguageMenu
            languages={languages}
            language={language}
            onChange={setLanguage}
            onTranslate={translate}
            disabled={isTranslating}
          />
        </div>
      )}
      <Input
        label={t('COMMON.LABELS.NAME', 'Name')}
        placeholder={widget.name || getWidgetNameByType(widget.type)}
        value={readTextIn(widget, 'name', language)}
        maxLength={100}
        onChange={({ target }) => writeTextIn(widget, 'name', language, target.value)}
      />
      <Switch
        label={t('EMPLOYEEAPP.COMMUNITY.WIDGETS.SHOW_TITLE', 'Show the name above it')}
        checked={display.title?.show ?? true}
        onChange={(show) => change(display, { title: { show } })}
      />
      <OwnSettings widget={widget} language={language} onUploadStateChange={setIsUploading} />
      {!growing.has(widget.type) && <Heights placement={display.placement} size={size} />}
    </div>
  )
})

/** They are as high as what is in them. */
const growing = new Set<string>(['Shortcuts', 'Stats'])

interface OwnProps extends Pick<Props, 'widget'> {
  language: string
  onUploadStateChange(isUploading: boolean): void
}

function OwnSettings({ widget, ...more }: OwnProps) {
  switch (widget.type) {
    case 'Shortcuts':
      return <ShortcutsForm {...more} data={widget.config.data} />
    case 'Banner':
      return <BannerForm {...more} data={widget.config.data} />
    case 'WebFrame':
      return <WebFrameForm data={widget.config.data} />
    default:
      return null
  }
}

interface HeightProps extends Pick<Props, 'size'> {
  placement: HomepageWidget['config']['display']['placement']
}

const Heights = observer(function Heights({ placement, size }: HeightProps) {
  const field = { min: 0, step: 10, hasSteps: false, placeholder: t('EMPLOYEEAPP.COMMUNITY.WIDGETS.USUAL', 'As usual') }
  const onDesk = `${size}ColumnHeight` as const
  return (
    <FieldPair>
      <NumberField
        {...field}
        label={t('EMPLOYEEAPP.COMMUNITY.WIDGETS.HEIGHT', 'Height in pixels')}
        value={placement[onDesk] || null}
        onChange={(height) => change(placement, { [onDesk]: height ?? 0 })}
      />
      <NumberField
        {...field}
        label={t('EMPLOYEEAPP.COMMUNITY.WIDGETS.HEIGHT_ON_PHONE', 'Height on a phone')}
        value={placement.mobileColumnHeight || null}
        onChange={(height) => change(placement, { mobileColumnHeight: height ?? 0 })}
      />
    </FieldPair>
  )
})
