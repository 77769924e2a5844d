import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import type { SectionMenuItem } from '~/data/navigation/section-menu'
import { findHighestPlaces, type OwnPlace } from '~/data/locations/own-places'
import { themeService } from '~/data/theme/theme-service'
import { Input } from '~/kit/fields/input'
import { Switch } from '~/kit/fields/switch'
import { ClassIconTile } from '~/kit/lists/items/class-icon-tile'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import { row, widerStack, wideStack } from '~/kit/styles/arranging.css'
import { ReadFirst } from '~/parts/editing/read-first'
import { SaveFooter } from '~/parts/editing/save-footer'
import { LanguageMenu } from '~/parts/translations/language-menu'
import { writtenText } from '~/parts/translations/translatable-text'
import { useTranslating } from '~/parts/translations/use-translating'
import type { DialogProps } from '~/platform/dialogs'
import { change } from '~/platform/records'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { t } from '~/platform/texts/texts'
import { readTextIn, writeTextIn } from '~/platform/texts/written-texts'
import { hasLanguages } from '../language-count'
import { ReachField } from '../reach/reach-field'
import { createMenuEntryForm, type MenuEntryForm } from './menu-entry-form'

type Props = DialogProps<'employeeAppConfigEditNavigation'>

/** What an entry of the menu is called, and who has it. */
export default function EmployeeAppConfigEditNavigation(dialog: Props) {
  const { id } = dialog.resolve.item
  return (
    <ReadFirst
      title={getTitle()}
      read={async () => {
        const [entry, places] = await Promise.all([themeService.getAdminSectionMenu(id), findHighestPlaces()])
        return { entry, places }
      }}
      failure={t('APPCONFIG.SECTION_MENU.ENTRY_NOT_LOADED', 'Error retrieving the menu. Please try again.')}
    >
      {(read) => <Body {...dialog} {...read} />}
    </ReadFirst>
  )
}

const getTitle = () => t('APPCONFIG.SECTION_MENU.EDIT', 'Edit menu entry')

interface BodyProps extends Props {
  entry: SectionMenuItem
  places: OwnPlace[]
}

const Body = observer(function Body({ entry, places, close, dismiss, guard }: BodyProps) {
  const [form] = useState(() => createMenuEntryForm(entry, places))
  const { model, isChanged, isComplete } = form
  useEffect(() => guard(isChanged ? askToLeave : undefined), [guard, isChanged])
  return (
    <>
      <ModalHeader picture={<ClassIconTile iconClass={entry.iconClass || 'icon-menu-generic'} noMargin />}>
        {getTitle()}
      </ModalHeader>
      <ModalBody className={widerStack}>
        <NameFields form={form} />
        <ReachField reach={model.reach} places={places} onChange={(reach) => change(model, { reach })} />
        <Switch
          label={t('APPCONFIG.LABELS.ON', 'On')}
          hint={t('APPCONFIG.SECTION_MENU.ON_HINT', 'Nobody has an entry that is off.')}
          checked={model.isEnabled}
          onChange={(isEnabled) => change(model, { isEnabled })}
        />
      </ModalBody>
      <SaveFooter
        isChanged={isChanged && isComplete}
        save={form.save}
        onSaved={() => close(true)}
        onCancel={() => void dismiss('cancel')}
      />
    </>
  )
})

const NameFields = observer(function NameFields({ form }: { form: MenuEntryForm }) {
  const { entry, model, isApp } = form
  const [language, setLanguage] = useState('en')
  const { translate, isTranslating, languages } = useTranslating({
    language,
    source: { serviceName: 'theme', entityName: 'Menu', entityReference: entry.id },
    listTexts: () => [writtenText('name', model, 'name')],
  })
  const isEnglish = language === 'en'
  return (
    <div className={wideStack}>
      {hasLanguages() && (
        <div className={row}>
          <LanguageMenu
            languages={languages}
            language={language}
            onChange={setLanguage}
            onTranslate={model.name.trim() ? translate : undefined}
            onClear={() => {
              form.clearTranslations()
              setLanguage('en')
            }}
            disabled={isTranslating}
          />
        </div>
      )}
      <Input
        label={t('COMMON.LABELS.NAME', 'Name')}
        labelRequired={isEnglish && !isApp}
        disabled={isEnglish && isApp}
        hint={
          isEnglish && isApp
            ? t(
                'APPCONFIG.SECTION_MENU.APP_NAME',
                'An app is called the same everywhere. Change its name among the apps.',
              )
            : undefined
        }
        placeholder={isEnglish ? '' : model.name}
        value={readTextIn(model, 'name', language)}
        onChange={({ target }) => writeTextIn(model, 'name', language, target.value)}
      />
    </div>
  )
})
