import { observer } from 'mobx-react-lite'
import type { WidgetData } from '~/data/theme/homepage'
import { Input } from '~/kit/fields/input'
import { RadioGroup } from '~/kit/fields/radio-group'
import { TextArea } from '~/kit/fields/text-area'
import { FieldPair } from '~/kit/layout/page-parts'
import { widerStack } from '~/kit/styles/arranging.css'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { PageAddressField } from './page-address-field'

/** A page from elsewhere, or one that people write here. */
export const WebFrameForm = observer(function WebFrameForm({ data }: { data: WidgetData['WebFrame'] }) {
  const isWritten = data.dataType === 'Html'
  return (
    <div className={widerStack}>
      <RadioGroup
        label={t('EMPLOYEEAPP.COMMUNITY.WIDGETS.WEB.SHOWS', 'What it shows')}
        options={[
          { value: 'Url', label: t('EMPLOYEEAPP.COMMUNITY.WIDGETS.WEB.PAGE', 'A page from elsewhere') },
          { value: 'Html', label: t('EMPLOYEEAPP.COMMUNITY.WIDGETS.WEB.HTML', 'HTML that you write') },
        ]}
        value={isWritten ? 'Html' : 'Url'}
        onChange={(dataType) => change(data, { dataType })}
      />
      {isWritten ? (
        <TextArea
          label={t('EMPLOYEEAPP.COMMUNITY.WIDGETS.WEB.CODE', 'HTML')}
          value={data.html ?? ''}
          rows={8}
          spellCheck={false}
          dir="ltr"
          onChange={({ target }) => change(data, { html: target.value })}
        />
      ) : (
        <PageAddressField value={data.url} onChange={(url) => change(data, { url })} />
      )}
      <FieldPair>
        <Input
          label={t('EMPLOYEEAPP.COMMUNITY.WIDGETS.WEB.MORE_TEXT', 'Link beside the name')}
          placeholder={t('EMPLOYEEAPP.COMMUNITY.WIDGETS.WEB.MORE_EXAMPLE', 'See more')}
          value={data.viewMoreText ?? ''}
          onChange={({ target }) => change(data, { viewMoreText: target.value })}
        />
        <PageAddressField
          label={t('EMPLOYEEAPP.COMMUNITY.WIDGETS.WEB.MORE_URL', 'Where it leads')}
          value={data.viewMoreUrl}
          onChange={(viewMoreUrl) => change(data, { viewMoreUrl })}
        />
      </FieldPair>
    </div>
  )
})
