import { useEffect, useState } from 'react'
import { displayModes, markerStyles } from '~/data/maps/display-modes'
import {
  type ResourceKind,
  type ResourceTheme,
  type StatusName,
  statusNames,
  themeHelper,
} from '~/data/maps/theme-helper'
import { bookingSwitches } from '~/data/reservations/booking-switches'
import { Button } from '~/kit/buttons/button'
import { ColorField } from '~/kit/fields/color-field'
import { RadioGroup } from '~/kit/fields/radio-group'
import { Select } from '~/kit/fields/select'
import { FieldPair } from '~/kit/layout/page-parts'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { widerStack } from '~/kit/styles/arranging.css'
import { floorplanHelper } from '~/parts/floor-plan/items/floorplan-helper'
import { ClmImageUploader } from '~/parts/uploads/picture-field'
import type { DialogProps } from '~/platform/dialogs'
import { isDeepEqual } from '~/platform/equality'
import { emptyGuid } from '~/platform/guids'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { nameOfTheme } from './resource-themes'
import { getStatusLabel } from './status-colors'

type Choice = 'default' | 'custom'
type DisplayField = 'labelDisplay' | 'markerDisplay' | 'markerStyle' | 'healthInfoDisplay'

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

  const customStatusColors = { ...globalStatusColors, ...defaultResource.statusColors, ...model.statusColors }
  const onStatusColorTypeChange = (choice: Choice) =>
    change({ statusColors: choice === 'custom' ? customStatusColors : undefined })
  const changeStatusColor = (name: StatusName, color: string) =>
    change({ statusColors: { ...customStatusColors, [name]: color } })

  const choosePhoto = (choice: typeof photoChoice) => {
    setPhotoChoice(choice)
    change({ photoContentId: choice === 'none' ? emptyGuid() : undefined, photoContentUrl: undefined })
  }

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

  const inherit = describeInherited(defaultResource, layerSettingId)
  const displaySelect = (field: DisplayField, label: string, values: readonly string[]) => (
    <Select
      label={label}
      options={[
        {
          value: 'default',
          label: t('MAPS.THEME.DEFAULT', 'Default'),
          hint: `${inherit}: ${themeHelper.translateDisplayLabel(defaultResource[field] ?? values[0])}`,
        },
        ...values.map((value) => ({ value, label: themeHelper.translateDisplayLabel(value) })),
      ]}
      value={model[field] ?? 'default'}
      onChange={(value) => change({ [field]: value === 'default' ? undefined : value })}
    />
  )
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
        <RadioGroup
          label={t('MAPS.THEME.COLOR', 'Color')}
          options={listChoices(inherit)}
          value={model.color ? 'custom' : 'default'}
          onChange={(choice) =>
            change({ color: choice === 'custom' ? (defaultResource.color ?? '#DDE3EE') : undefined })
          }
        />
        {model.color && (
          <ColorField
            aria-label={t('MAPS.THEME.COLOR', 'Color')}
            value={themeHelper.convertToHex(model.color)}
            hasAlpha
            onChange={(color) => change({ color })}
          />
        )}
        <RadioGroup
          label={t('MAPS.THEME.STATUS_COLORS', 'Status colors')}
          options={listChoices(inherit)}
          value={model.statusColors ? 'custom' : 'default'}
          onChange={onStatusColorTypeChange}
        />
        {model.statusColors && (
          <FieldPair>
            {statusNames.map((name) => (
              <ColorField
                key={name}
                label={getStatusLabel(name)}
                value={themeHelper.convertToHex(customStatusColors[name])}
                onChange={(color) => changeStatusColor(name, color)}
              />
            ))}
          </FieldPair>
        )}
        <FieldPair>
          {displaySelect('labelDisplay', t('MAPS.THEME.NAMES', 'Names'), Object.values(displayModes))}
          {floorplanHelper.getVersion() === 2 && (
            <>
              {displaySelect('markerDisplay', t('MAPS.THEME.MARKERS', 'Markers'), Object.values(displayModes))}
              {displaySelect('markerStyle', t('MAPS.THEME.MARKER_STYLE', 'Marker style'), Object.values(markerStyles))}
            </>
          )}
          {bookingSwitches.isSurfaceSensorInformationEnabled() &&
            displaySelect(
              'healthInfoDisplay',
              t('MAPS.THEME.HEALTH', 'Health information'),
              Object.values(displayModes),
            )}
        </FieldPair>
        <RadioGroup
          label={t('MAPS.THEME.PHOTO', 'Photo')}
          options={[
            { value: 'default', label: t('MAPS.THEME.DEFAULT', 'Default'), hint: inherit },
            { value: 'none', label: t('MAPS.THEME.NO_PHOTO', 'No photo') },
            { value: 'custom', label: t('MAPS.THEME.OWN_PHOTO', 'Own photo') },
          ]}
          value={photoChoice}
          onChange={choosePhoto}
        />
        {photoChoice === 'custom' && (
          <div ref={photoChoice === choiceOfPhoto(start) ? undefined : bringIntoSight}>
            <ClmImageUploader
              contentId={model.photoContentId}
              contentUrl={model.photoContentUrl}
              onStart={() => setState('uploading')}
              onError={() => setState('open')}
              onSuccess={({ contentUrl }) => {
                setState('open')
                change({ photoContentId: undefined, photoContentUrl: contentUrl ?? undefined })
              }}
              onDelete={() => {
                setState('open')
                change({ photoContentId: undefined, photoContentUrl: undefined })
              }}
            />
          </div>
        )}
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

const bringIntoSight = (element: HTMLElement | null) => element?.scrollIntoView({ block: 'nearest' })

/** Somebody else may be changing another setting of the same kind, so only what is new is sent. */
function findChanges(before: ResourceTheme, after: ResourceTheme) {
  const known = themeHelper.getThemeProperties(before)
  return themeHelper.getThemeProperties(after).filter(({ value }, index) => value !== known[index]?.value)
}

function choiceOfPhoto({ photoContentId }: ResourceTheme): Choice | 'none' {
  if (!photoContentId) return 'default'
  return photoContentId === emptyGuid() ? 'none' : 'custom'
}

const listChoices = (hint: string): { value: Choice; label: string; hint?: string }[] => [
  { value: 'default', label: t('MAPS.THEME.DEFAULT', 'Default'), hint },
  { value: 'custom', label: t('MAPS.THEME.CUSTOM', 'Custom') },
]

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
