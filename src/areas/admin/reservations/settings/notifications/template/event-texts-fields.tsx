import { Plus, X } from 'lucide-react'
import { useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { Input } from '~/kit/fields/input'
import { FoldingSection } from '~/kit/layout/folding-section'
import { Menu } from '~/kit/overlays/menu'
import { stack, widerStack } from '~/kit/styles/arranging.css'
import { text } from '~/kit/styles/text.css'
import { AdditionalTextFields } from '~/parts/notifications/additional-text-fields'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { t } from '~/platform/texts/texts'
import { getNotificationEvents } from '../event-names'
import { type EventTexts, hasOwnTexts } from './template-draft'

const { None } = ReservationEnums.AdditionalTextPosition

interface Props {
  events: readonly EventTexts[]
  onChange: (events: EventTexts[]) => void
}

/** E-mails about single events that say something else than usual. */
export function EventTextsFields({ events, onChange }: Props) {
  /** They stay in sight while somebody empties one to write it anew. */
  const [shown, setShown] = useState(() => events.filter(hasOwnTexts).map(({ templateGroupKey }) => templateGroupKey))
  const find = (key: string) => events.find(({ templateGroupKey }) => templateGroupKey === key)
  const set = (changed: EventTexts) =>
    onChange([...events.filter(({ templateGroupKey }) => templateGroupKey !== changed.templateGroupKey), changed])

  const all = getNotificationEvents().map(({ value, label }) => {
    const texts = find(value)
    return { value, label, texts, isActive: shown.includes(value) }
  })
  const onEventContextMenuClick = (key: string) => {
    setShown([...shown, key])
    set({ templateGroupKey: key, title: '', additionalText: '', additionalTextPosition: None })
  }
  const remove = (key: string) => {
    setShown(shown.filter((one) => one !== key))
    set({ templateGroupKey: key, additionalTextPosition: None })
  }
  return (
    <section className={stack}>
      <h3 className={text.heading6}>{t('RESERVATIONS.TEMPLATES.EVENTS', 'Emails with texts of their own')}</h3>
      {all.map(
        ({ value, label, texts, isActive }) =>
          isActive && (
            <FoldingSection key={value} title={label} isOpenAtFirst={!texts || !hasOwnTexts(texts)}>
              <div className={widerStack}>
                <Input
                  label={t('RESERVATIONS.TEMPLATES.SUBJECT', 'Title')}
                  placeholder={t('RESERVATIONS.TEMPLATES.AS_USUAL', 'As usual')}
                  value={texts?.title ?? ''}
                  onChange={({ target }) => set({ ...texts, templateGroupKey: value, title: target.value })}
                />
                <AdditionalTextFields
                  text={texts?.additionalText}
                  position={texts?.additionalTextPosition}
                  onChange={({ text: additionalText, position: additionalTextPosition }) =>
                    set({ ...texts, templateGroupKey: value, additionalText, additionalTextPosition })
                  }
                />
                <div>
                  <Button category="blind" size="small" icon={X} onClick={() => remove(value)}>
                    {t('RESERVATIONS.TEMPLATES.REMOVE_EVENT', 'Send the usual email')}
                  </Button>
                </div>
              </div>
            </FoldingSection>
          ),
      )}
      <div>
        <Menu
          title={t('RESERVATIONS.TEMPLATES.ADD_EVENT', 'Add an email')}
          items={all.map(({ value, label, isActive }) => ({ value, label, isDisabled: isActive }))}
          onAction={onEventContextMenuClick}
        >
          <Button category="secondary" size="small" icon={Plus}>
            {t('RESERVATIONS.TEMPLATES.ADD_EVENT', 'Add an email')}
          </Button>
        </Menu>
      </div>
    </section>
  )
}
