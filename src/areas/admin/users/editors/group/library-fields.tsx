import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { LibraryConfiguration } from '~/data/users/user-group'
import { NumberField } from '~/kit/fields/number-field'
import { Select } from '~/kit/fields/select'
import { Switch } from '~/kit/fields/switch'
import { FieldPair } from '~/kit/layout/page-parts'
import { widerStack } from '~/kit/styles/arranging.css'
import { modalService } from '~/platform/dialogs'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import type { GroupEditor } from './group-editor'
import { noExpiry } from './group-record'

/** A library for the members, and how long it keeps what is in it. */
export const LibraryFields = observer(function LibraryFields({ editor }: { editor: GroupEditor }) {
  const { draft, readOnly, isBusy } = editor
  const { model: group, saved } = draft
  const { isLibraryEnabled = false } = group
  const switchLibrary = async (isOn: boolean) => {
    if (!isOn && saved.isLibraryEnabled) {
      const model = { id: saved.id, name: saved.name }
      const isConfirmed = await modalService.ask({ component: 'umDeleteLibraryModal', size: 'sm', resolve: { model } })
      if (isConfirmed) await editor.removeLibrary()
      return
    }
    change(group, { isLibraryEnabled: isOn, libraryConfiguration: isOn ? noExpiry : null })
  }
  return (
    <div className={widerStack}>
      <Switch
        label={t('USERS.LIBRARY.OWN', 'A library of its own')}
        hint={t('USERS.LIBRARY.OWN_HINT', 'Its members keep and share contents there.')}
        checked={isLibraryEnabled}
        disabled={readOnly || isBusy}
        onChange={(isOn) => void switchLibrary(isOn)}
      />
      {isLibraryEnabled && (
        <ExpiryFields
          expiry={group.libraryConfiguration ?? noExpiry}
          readOnly={readOnly}
          onChange={(libraryConfiguration) => change(group, { libraryConfiguration })}
        />
      )}
    </div>
  )
})

interface ExpiryProps {
  expiry: LibraryConfiguration
  readOnly: boolean
  onChange(expiry: LibraryConfiguration): void
}

function ExpiryFields({ expiry, readOnly, onChange }: ExpiryProps) {
  const { isContentExpiryEnabled, contentExpiryType, contentExpiryDuration } = expiry
  const days = contentExpiryDuration || usualDays
  const [isCustom, setIsCustom] = useState(!presets.includes(days))
  return (
    <>
      <Switch
        label={t('USERS.LIBRARY.EXPIRES', 'Delete old contents automatically')}
        hint={t('USERS.LIBRARY.EXPIRES_HINT', 'What is too old already goes as well, soon after you save.')}
        checked={isContentExpiryEnabled}
        disabled={readOnly}
        onChange={(isOn) => {
          setIsCustom(false)
          onChange(
            isOn
              ? { isContentExpiryEnabled: true, contentExpiryType: 'Any', contentExpiryDuration: usualDays }
              : noExpiry,
          )
        }}
      />
      {isContentExpiryEnabled && (
        <FieldPair>
          <Select
            label={t('USERS.LIBRARY.WHICH', 'Which contents')}
            options={[
              { value: 'Any', label: t('USERS.LIBRARY.ANY', 'All') },
              { value: 'Unused', label: t('USERS.LIBRARY.UNUSED', 'Those in no channel') },
            ]}
            value={contentExpiryType === 'Unused' ? 'Unused' : 'Any'}
            disabled={readOnly}
            onChange={(type) => onChange({ ...expiry, contentExpiryType: type, contentExpiryDuration: days })}
          />
          <Select
            label={t('USERS.LIBRARY.AFTER', 'After')}
            options={[
              ...presets.map((count) => ({ value: String(count), label: sayDays(count) })),
              { value: 'custom', label: t('USERS.LIBRARY.CUSTOM', 'Another time') },
            ]}
            value={isCustom ? 'custom' : String(days)}
            disabled={readOnly}
            onChange={(choice) => {
              setIsCustom(choice === 'custom')
              if (choice !== 'custom') onChange({ ...expiry, contentExpiryDuration: Number(choice) })
            }}
          />
        </FieldPair>
      )}
      {isContentExpiryEnabled && isCustom && (
        <NumberField
          label={t('USERS.LIBRARY.DAYS', 'Days')}
          value={days}
          min={1}
          max={365}
          disabled={readOnly}
          onChange={(count) => onChange({ ...expiry, contentExpiryDuration: count ?? usualDays })}
        />
      )}
    </>
  )
}

const usualDays = 30
const presets = [usualDays, 90, 120]

const sayDays = (count: number) => t('USERS.LIBRARY.COUNT', '{{count | one: # day | other: # days}}', { count })
