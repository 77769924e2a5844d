import { useEffect, useState } from 'react'
import { type ResourceKind, type ResourceTheme, themeHelper } from '~/data/maps/theme-helper'
import { Button } from '~/kit/buttons/button'
import { Select } from '~/kit/fields/select'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { widerStack } from '~/kit/styles/arranging.css'
import type { DialogProps } from '~/platform/dialogs'
import { isDeepEqual } from '~/platform/equality'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import {
  choiceOfPhoto,
  PlanDisplayFields,
  PhotoFields,
  PlaceColorFields,
  StatusColorFields,
  type ThemeFieldsProps,
} from './edit-theme-fields'
import { nameOfTheme } from './resource-themes'

/** What a level says about places of one kind. All that nobody chooses here stays as the level above says. */
export default function MapEditThemeModal({ resolve, close, dismiss, guard }: DialogProps<'mapEditThemeModal'>) {
  const { addModel, editModel, options } = resolve
  const { defaultResource, globalStatusColors, layerSettingId } = options
  const { type } = defaultResource
  const [start] = useState<ResourceTheme>(
    () => editModel ?? { type, subType: '', name: '', color: defaultResource.color },
  )
  const [model, setModel] = useState(start)
  const [photoChoice, setPhotoChoice] = useState(() => choiceOfPhoto(start))
  const [state, setState] = useState<'open' | 'uploading' | 'saving'>('open')
  const change = (changes: Partial<ResourceTheme>) => setModel((before) => ({ ...before, ...changes }))

  const sent = findChanges(editModel ? start : { ...start, color: undefined }, model)
  const isChanged = !isDeepEqual(start, model)
  useEffect(() => guard(isChanged ? askToLeave : undefined), [guard, isChanged])
  const isPhotoMissing = photoChoice === 'custom' && !model.photoContentId && !model.photoContentUrl

  const save = async () => {
    setState('saving')
    try {
      await themeHelper.saveTheme(sent, layerSettingId)
    } catch {
      setState('open')
      notificationHelper.showError()
      return
    }
    notificationHelper.showSuccess(
      t('MAPS.THEME.SAVED', 'Your changes to the {{name}} theme have been successfully updated.', {
        name: escapeHtml(nameOfTheme(model)),
      }),
    )
    close(true)
  }

  const hint = describeInherited(defaultResource, layerSettingId)
  const fields: ThemeFieldsProps = { model, inherited: defaultResource, hint, onChange: change }
  return (
    <>
      <ModalHeader>{editModel ? describeEdit(editModel) : addTexts[type]().title}</ModalHeader>
      <ModalBody className={widerStack}>
        {addModel && (
          <Select
            label={addTexts[type]().label}
            placeholder={addTexts[type]().placeholder}
            labelRequired
            options={addModel.subTypes}
            value={model.subType || null}
            onChange={(subType) =>
              change({ subType, name: addModel.subTypes.find(({ value }) => value === subType)?.label })
            }
          />
        )}
        <PlaceColorFields {...fields} />
        <StatusColorFields {...fields} usual={globalStatusColors} />
        <PlanDisplayFields {...fields} />
        <PhotoFields
          {...fields}
          choice={photoChoice}
          onChoose={setPhotoChoice}
          onUploadingChange={(isUploading) => setState(isUploading ? 'uploading' : 'open')}
        />
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={() => void dismiss('cancel')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button
          loading={state === 'saving'}
          disabled={!model.subType || sent.length === 0 || isPhotoMissing || state === 'uploading'}
          onClick={() => void save()}
        >
          {t('COMMON.ACTIONS.SAVE', 'Save')}
        </Button>
      </ModalFooter>
    </>
  )
}

/** Somebody else may be changing another setting of the same kind, so only what is new is sent. */
function findChanges(before: ResourceTheme, after: ResourceTheme) {
  const known = themeHelper.getThemeProperties(before)
  return themeHelper.getThemeProperties(after).filter(({ value }, index) => value !== known[index]?.value)
}

function describeEdit({ type, subType, name }: ResourceTheme): string {
  if (subType !== 'default') return t('MAPS.THEME.EDIT_THEME', 'Edit {{name}} Theme', { name })
  if (type === 'room') return t('MAPS.THEME.EDIT_DEFAULT_ROOM', 'Edit Default Room Theme')
  if (type === 'space') return t('MAPS.THEME.EDIT_DEFAULT_SPACE', 'Edit Default Space Theme')
  return t('MAPS.THEME.EDIT_DEFAULT_POI', 'Edit Default POI Theme')
}

const addTexts: Readonly<Record<ResourceKind, () => Record<'title' | 'label' | 'placeholder', string>>> = {
  room: () => ({
    title: t('MAPS.THEME.ADD_ROOM', 'Add Room Theme'),
    label: t('MAPS.THEME.ROOM_TYPE', 'Room Type'),
    placeholder: t('MAPS.THEME.SELECT_ROOM', 'Select a room type...'),
  }),
  space: () => ({
    title: t('MAPS.THEME.ADD_SPACE', 'Add Space Theme'),
    label: t('MAPS.THEME.SPACE_TYPE', 'Space Type'),
    placeholder: t('MAPS.THEME.SELECT_SPACE', 'Select a space type...'),
  }),
  poi: () => ({
    title: t('MAPS.THEME.ADD_POI', 'Add POI Theme'),
    label: t('MAPS.THEME.POI_TYPE', 'POI Type'),
    placeholder: t('MAPS.THEME.SELECT_POI', 'Select a POI type...'),
  }),
}

/** What "Default" stands for. */
function describeInherited({ type, subType }: ResourceTheme, layerSettingId: string | undefined): string {
  if (subType !== 'default') return inheritHints[type]()
  return layerSettingId
    ? t('MAPS.THEME.AS_GLOBAL', 'As for “Global”')
    : t('MAPS.THEME.AS_BUILT_IN', 'As it was before anybody changed it')
}

const inheritHints: Readonly<Record<ResourceKind, () => string>> = {
  room: () => t('MAPS.THEME.INHERIT_ROOM', 'Inherit the default room value'),
  space: () => t('MAPS.THEME.INHERIT_SPACE', 'Inherit the default space value'),
  poi: () => t('MAPS.THEME.INHERIT_POI', 'Inherit the default poi value'),
}
