import { useEffect, useState } from 'react'
import type { CustomAttributeDefinition } from '~/data/users/user-attribute'
import { userAttributesService } from '~/data/users/user-attributes-service'
import { Button } from '~/kit/buttons/button'
import { Input } from '~/kit/fields/input'
import { RadioGroup } from '~/kit/fields/radio-group'
import { Select } from '~/kit/fields/select'
import { Switch } from '~/kit/fields/switch'
import { TextArea } from '~/kit/fields/text-area'
import { findIcon } from '~/kit/icons/class-name-icons'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { widerStack } from '~/kit/styles/arranging.css'
import { findChangedFields } from '~/platform/changes'
import type { DialogProps } from '~/platform/dialogs'
import { isDeepEqual } from '~/platform/equality'
import { readSaveFailure } from '~/platform/requests/failure-texts'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { changeAttribute } from './change-attribute'

type Attribute = Omit<CustomAttributeDefinition, 'id'>

const newAttribute: Attribute = {
  displayName: '',
  propertyName: '',
  inputType: 'String',
  isRequired: false,
  isVisible: true,
}

/** Makes an attribute of people, or edits one. Of a system attribute only whether people see it can be changed. */
export default function UmUserCustomAttributesModal({
  resolve: { item },
  close,
  dismiss,
  guard,
}: DialogProps<'umUserCustomAttributesModal'>) {
  const isSystemAttribute = item?.isSystemAttribute === true
  const [start] = useState<Attribute>(item ?? newAttribute)
  const [attribute, setAttribute] = useState(start)
  const [isSaving, setIsSaving] = useState(false)
  const change = (changed: Partial<Attribute>) => setAttribute({ ...attribute, ...changed })
  const isChanged = !isDeepEqual(start, attribute)
  useEffect(() => guard(isChanged ? askToLeave : undefined), [guard, isChanged])

  const hasKey = /^[a-z]\w*$/i.test(attribute.propertyName)
  const send = () => {
    const { createCustomAttribute, updateCustomAttribute } = userAttributesService
    if (!item) return createCustomAttribute(trim(attribute))
    return isSystemAttribute
      ? updateCustomAttribute(item.id, { isVisible: attribute.isVisible })
      : changeAttribute(item.id, findChangedFields(trim(start), trim(attribute)))
  }
  const save = async () => {
    setIsSaving(true)
    try {
      close(await send())
    } catch (failure) {
      setIsSaving(false)
      const reason = readSaveFailure(failure, 'propertyName')
      notificationHelper.showError(
        reason
          ? escapeHtml(reason)
          : t('USERS.ATTRIBUTES.NOT_SAVED', 'Failed to save the custom attribute. Please try again'),
      )
    }
  }
  return (
    <>
      <ModalHeader subtitle={item?.displayName}>
        {item ? t('USERS.ATTRIBUTES.EDIT', 'Edit attribute') : t('USERS.ATTRIBUTES.ADD', 'Add attribute')}
      </ModalHeader>
      <ModalBody className={widerStack}>
        {!isSystemAttribute && (
          <>
            <Input
              label={t('COMMON.LABELS.NAME', 'Name')}
              labelRequired
              value={attribute.displayName}
              maxLength={100}
              onChange={({ target }) => change({ displayName: target.value })}
            />
            <Input
              label={t('USERS.ATTRIBUTES.KEY', 'Key')}
              labelRequired
              value={attribute.propertyName}
              maxLength={100}
              placeholder="shoeSize"
              hint={t('USERS.ATTRIBUTES.KEY_HINT', 'Rules and imported files go by it, so it stays as it is.')}
              error={
                attribute.propertyName && !hasKey
                  ? t('USERS.ATTRIBUTES.WRONG_KEY', 'Use letters and digits only, and begin with a letter.')
                  : undefined
              }
              disabled={item !== undefined}
              onChange={({ target }) => change({ propertyName: target.value })}
            />
            <TextArea
              label={t('COMMON.LABELS.DESCRIPTION', 'Description')}
              value={attribute.description ?? ''}
              onChange={({ target }) => change({ description: target.value })}
            />
            <RadioGroup
              label={t('USERS.ATTRIBUTES.HOLDS', 'What it holds')}
              options={[
                { value: 'String', label: t('USERS.ATTRIBUTES.A_TEXT', 'Text') },
                { value: 'Integer', label: t('USERS.ATTRIBUTES.NUMBER', 'Number') },
              ]}
              value={attribute.inputType === 'String' ? 'String' : 'Integer'}
              disabled={item !== undefined}
              onChange={(inputType) => change({ inputType })}
            />
            <Select
              label={t('USERS.ATTRIBUTES.ICON', 'Icon')}
              options={getIcons(attribute.icon)}
              value={attribute.icon ?? ''}
              onChange={(icon) => change({ icon: icon || undefined })}
            />
            <Switch
              label={t('USERS.ATTRIBUTES.MUST_BE_FILLED', 'Everybody needs a value')}
              checked={attribute.isRequired === true}
              onChange={(isRequired) => change({ isRequired })}
            />
          </>
        )}
        <Switch
          label={t('USERS.ATTRIBUTES.SHOWN', 'Shown in profiles')}
          hint={t('USERS.ATTRIBUTES.SHOWN_HINT', 'Otherwise only administrators see it.')}
          checked={attribute.isVisible === true}
          onChange={(isVisible) => change({ isVisible })}
        />
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={() => void dismiss('cancel')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button
          loading={isSaving}
          disabled={!isChanged || !attribute.displayName.trim() || (!item && !hasKey)}
          onClick={() => void save()}
        >
          {item ? t('COMMON.ACTIONS.SAVE', 'Save') : t('COMMON.ACTIONS.ADD', 'Add')}
        </Button>
      </ModalFooter>
    </>
  )
}

const trim = (attribute: Attribute): Attribute => ({ ...attribute, displayName: attribute.displayName.trim() })

/** Another client may have given it one that isn't offered here. */
function getIcons(current: string | undefined) {
  const offered = Object.entries({
    'icon-user-property-name': t('USERS.ICONS.BADGE', 'Badge'),
    'icon-user-property-birthday': t('USERS.ICONS.CAKE', 'Cake'),
    'icon-user-property-address': t('USERS.ICONS.PLACE', 'Place'),
    'icon-user-property-building': t('USERS.ICONS.BUILDING', 'Building'),
    'icon-user-property-room': t('USERS.ICONS.DOOR', 'Door'),
    'icon-user-property-car': t('USERS.ICONS.CAR', 'Car'),
    'icon-user-property-email': t('USERS.ICONS.LETTER', 'Letter'),
    'icon-user-property-phone-number': t('USERS.ICONS.PHONE', 'Phone'),
    'icon-content-language': t('USERS.ICONS.LANGUAGES', 'Languages'),
    'icon-user-property-website': t('USERS.ICONS.GLOBE', 'Globe'),
    'icon-user-property-department': t('USERS.ICONS.TEAM', 'Team'),
    'icon-user-property-business-case': t('USERS.ICONS.BRIEFCASE', 'Briefcase'),
    'icon-user-property-manager': t('USERS.ICONS.CROWN', 'Crown'),
    'icon-user-property-note': t('USERS.ICONS.NOTE', 'Note'),
  }).map(([value, label]) => ({ value, label, icon: findIcon(value) }))
  const isOffered = !current || offered.some(({ value }) => value === current)
  return [
    { value: '', label: t('COMMON.LABELS.NONE', 'None') },
    ...(isOffered
      ? []
      : [{ value: current, label: t('USERS.ICONS.CURRENT', 'The present one'), icon: findIcon(current) }]),
    ...offered,
  ]
}
