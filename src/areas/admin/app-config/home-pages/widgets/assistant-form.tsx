import { Plus, X } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { WidgetData } from '~/data/theme/homepage'
import { Button } from '~/kit/buttons/button'
import { ColorField } from '~/kit/fields/color-field'
import { Input } from '~/kit/fields/input'
import { FieldPair } from '~/kit/layout/page-parts'
import { wideStack } from '~/kit/styles/arranging.css'
import { MediaReferenceField } from '~/parts/uploads/media-reference-field'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'

/** How the assistant looks, and what people ask it with a tap. */
export const AssistantForm = observer(function AssistantForm({ data }: { data: WidgetData['ConversationalAi'] }) {
  const { options = [] } = data
  return (
    <div className={wideStack}>
      <ColorField
        label={t('APPCONFIG.WIDGETS.COLOUR', 'Color')}
        value={data.bannerColor ?? ''}
        clearable
        onChange={(bannerColor) => change(data, { bannerColor })}
      />
      <MediaReferenceField
        label={t('UPLOADS.LABELS.PICTURE', 'Picture')}
        maxFiles={1}
        fileTypes={['image']}
        value={data.mediaCollection ?? []}
        onChange={(mediaCollection) => change(data, { mediaCollection })}
      />
      {options.map((option, index) => (
        <div key={index} className={wideStack}>
          <FieldPair>
            <Input
              label={t('APPCONFIG.WIDGETS.BUTTON', 'Button {{number}}', { number: index + 1 })}
              value={option.label}
              onChange={({ target }) =>
                change(data, { options: options.with(index, { ...option, label: target.value }) })
              }
            />
            <Input
              label={t('APPCONFIG.WIDGETS.QUESTION', 'What it asks')}
              value={option.message}
              onChange={({ target }) =>
                change(data, { options: options.with(index, { ...option, message: target.value }) })
              }
            />
          </FieldPair>
          <div>
            <Button
              category="blind"
              size="small"
              icon={X}
              onClick={() => change(data, { options: options.toSpliced(index, 1) })}
            >
              {t('APPCONFIG.WIDGETS.REMOVE_BUTTON', 'Remove button {{number}}', { number: index + 1 })}
            </Button>
          </div>
        </div>
      ))}
      <div>
        <Button
          category="secondary"
          size="small"
          icon={Plus}
          onClick={() => change(data, { options: [...options, { label: '', message: '' }] })}
        >
          {t('APPCONFIG.WIDGETS.ADD_BUTTON', 'Add a button')}
        </Button>
      </div>
    </div>
  )
})
