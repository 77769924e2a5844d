import { useEffect, useState } from 'react'
import type { NamedLocation } from '~/data/maps/map-events'
import { Button } from '~/kit/buttons/button'
import { Input } from '~/kit/fields/input'
import { Select } from '~/kit/fields/select'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { useProblem } from '~/kit/overlays/use-problem'
import { widerStack } from '~/kit/styles/arranging.css'
import { ReadFirst } from '~/parts/editing/read-first'
import { NetworkPickerInput } from '~/parts/locations/network-picker-input'
import type { DialogProps } from '~/platform/dialogs'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { isDeepEqual } from '~/platform/equality'
import { featureService } from '~/platform/features/feature-service'
import { readSaveFailure } from '~/platform/requests/failure-texts'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { languagesHelper } from '~/platform/texts/languages-helper'
import { t } from '~/platform/texts/texts'
import { getExcludedParentTypes, nameLocationType } from '../location-types'
import { type EditedLocation, type ReadLocation, readLocation, saveLocation } from './edited-location'
import { HomeAssignmentField } from './home-assignment-field'

type Properties = DialogProps<'mapEditNetworkModal'>

/** What a location is, where it lies, and who may work there. */
export default function EditNetworkModal(properties: Properties) {
  const { model } = properties.resolve
  return (
    <ReadFirst
      title={getTitle()}
      read={() => readLocation(model.id)}
      failure={t('MAPS.EDIT.NOT_LOADED', 'This location can’t be read. Perhaps somebody has deleted it.')}
    >
      {(read) => <Editor {...properties} read={read} />}
    </ReadFirst>
  )
}

const explainFixedType = ({ parent }: EditedLocation) =>
  parent?.type === RAZEnums.NetworkType.Campus
    ? t('MAPS.EDIT.IN_CAMPUS', 'In a campus there are only buildings.')
    : t('MAPS.EDIT.FIXED_TYPE', 'What lies in it keeps it a building.')

const getTitle = () => t('MAPS.EDIT.TITLE', 'Edit location')

function Editor({ read, resolve, close, dismiss, guard }: Properties & { read: ReadLocation }) {
  const [location, setLocation] = useState(read.location)
  const [isSaving, setIsSaving] = useState(false)
  const [error, setError] = useProblem()
  const change = (changed: Partial<EditedLocation>) => setLocation({ ...location, ...changed })
  const isChanged = !isDeepEqual(read.location, location)
  useEffect(() => guard(isChanged ? askToLeave : undefined), [guard, isChanged])

  const { name, type, parent, defaultLanguageKey, restrictHomeNetworkAssignment } = location
  const excludeTypes = getExcludedParentTypes(type)
  const isMisplaced = excludeTypes.some((excluded) => excluded === parent?.type)

  const save = async () => {
    setIsSaving(true)
    setError(undefined)
    const after = { ...location, name: name.trim() }
    try {
      if (isChanged) await saveLocation(read.id, { before: read.location, after })
    } catch (failure) {
      setIsSaving(false)
      setError(readSaveFailure(failure) ?? t('MAPS.EDIT.NOT_SAVED', 'The location wasn’t saved. Please try again.'))
      return
    }
    writeInto(resolve.model, after)
    close(true)
  }
  return (
    <>
      <ModalHeader subtitle={read.location.name}>{getTitle()}</ModalHeader>
      <ModalBody className={widerStack}>
        <Input
          label={t('COMMON.LABELS.NAME', 'Name')}
          value={name}
          error={error}
          autoFocus
          onChange={(event) => change({ name: event.target.value })}
        />
        <Select
          label={t('COMMON.LABELS.TYPE', 'Type')}
          options={read.types.map((value) => ({ value, label: nameLocationType(value) }))}
          value={type ?? null}
          disabled={read.types.length < 2}
          hint={read.types.length < 2 ? explainFixedType(read.location) : undefined}
          onChange={(chosen) => change({ type: chosen })}
        />
        {parent && (
          <NetworkPickerInput
            label={t('MAPS.EDIT.PARENT', 'Lies in')}
            network={parent}
            options={{
              excludeTypes,
              excludeBranches: [read.id],
              networkAdminOnly: true,
              disabledTooltip: t('MAPS.EDIT.EXCLUDED', 'This location can’t lie here.'),
            }}
            error={
              isMisplaced
                ? t('MAPS.EDIT.MISPLACED', 'It can’t lie in “{{name}}” as what it is now. Choose another location.', {
                    name: parent.name,
                  })
                : undefined
            }
            onChange={({ network }) => {
              if (network?.id) change({ parent: { id: network.id, name: network.name ?? '', type: network.type } })
            }}
          />
        )}
        {featureService.isFeatureSupported(PlatformEnums.Features.MultiLanguage) && (
          <Select
            label={t('MAPS.EDIT.LANGUAGE', 'Language that people speak there')}
            options={languagesHelper.getSupportedLanguages(true)}
            value={languagesHelper.mapLanguageCode(defaultLanguageKey)}
            onChange={(chosen) => change({ defaultLanguageKey: chosen })}
          />
        )}
        <HomeAssignmentField
          value={restrictHomeNetworkAssignment}
          onChange={(assignment) => change({ restrictHomeNetworkAssignment: assignment })}
        />
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={() => void dismiss('cancel')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button disabled={!name.trim() || isMisplaced} loading={isSaving} onClick={() => void save()}>
          {t('COMMON.ACTIONS.SAVE', 'Save')}
        </Button>
      </ModalFooter>
    </>
  )
}

/** Whoever has opened the dialog tells others about its record. */
function writeInto(model: NamedLocation, { name, type, parent, defaultLanguageKey }: EditedLocation): void {
  Object.assign(model, { name, type, defaultLanguageKey, parentId: parent?.id ?? model.parentId })
}
