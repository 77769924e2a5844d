import { useState } from 'react'
import { displayModes, markerStyles } from '~/data/maps/display-modes'
import { type ResourceTheme, statusNames, themeHelper } from '~/data/maps/theme-helper'
import { bookingSwitches } from '~/data/reservations/settings/booking-switches'
import { ColorField } from '~/kit/fields/color-field'
import { RadioGroup } from '~/kit/fields/radio-group'
import { Select } from '~/kit/fields/select'
import { FieldPair } from '~/kit/layout/page-parts'
import { floorplanHelper } from '~/parts/floor-plan/items/floorplan-helper'
import { ClmImageUploader } from '~/parts/uploads/picture-field'
import { emptyGuid } from '~/platform/guids'
import { t } from '~/platform/texts/texts'
import { getStatusLabel } from './status-colors'

export interface ThemeFieldsProps {
  /** What this level says. */
  model: ResourceTheme
  /** What holds where it says nothing, and where that comes from. */
  inherited: ResourceTheme
  hint: string
  onChange(changes: Partial<ResourceTheme>): void
}

type Choice = 'default' | 'custom'

const listChoices = (hint: string): { value: Choice; label: string; hint?: string }[] => [
  { value: 'default', label: t('MAPS.THEME.DEFAULT', 'Default'), hint },
  { value: 'custom', label: t('MAPS.THEME.CUSTOM', 'Custom') },
]

export const PlaceColorFields = ({ model: { color }, inherited, hint, onChange }: ThemeFieldsProps) => (
  <>
    <RadioGroup
      label={t('MAPS.THEME.COLOR', 'Color')}
      options={listChoices(hint)}
      value={color ? 'custom' : 'default'}
      onChange={(choice) => onChange({ color: choice === 'custom' ? (inherited.color ?? '#DDE3EE') : undefined })}
    />
    {color && (
      <ColorField
        aria-label={t('MAPS.THEME.COLOR', 'Color')}
        value={themeHelper.convertToHex(color)}
        hasAlpha
        onChange={(next) => onChange({ color: next })}
      />
    )}
  </>
)

interface StatusColorProps extends ThemeFieldsProps {
  /** Those of all places. */
  usual: ResourceTheme['statusColors']
}

export function StatusColorFields({ model: { statusColors }, inherited, usual, hint, onChange }: StatusColorProps) {
  const colors = { ...usual, ...inherited.statusColors, ...statusColors }
  return (
    <>
      <RadioGroup
        label={t('MAPS.THEME.STATUS_COLORS', 'Status colors')}
        options={listChoices(hint)}
        value={statusColors ? 'custom' : 'default'}
        onChange={(choice) => onChange({ statusColors: choice === 'custom' ? colors : undefined })}
      />
      {statusColors && (
        <FieldPair>
          {statusNames.map((name) => (
            <ColorField
              key={name}
              label={getStatusLabel(name)}
              value={themeHelper.convertToHex(colors[name])}
              onChange={(color) => onChange({ statusColors: { ...colors, [name]: color } })}
            />
          ))}
        </FieldPair>
      )}
    </>
  )
}

/** What is drawn on a place, and how. */
export function PlanDisplayFields(fields: ThemeFieldsProps) {
  const modes = Object.values(displayModes)
  return (
    <FieldPair>
      <DisplayField {...fields} name="labelDisplay" label={t('MAPS.THEME.NAMES', 'Names')} values={modes} />
      {floorplanHelper.getVersion() === 2 && (
        <>
          <DisplayField {...fields} name="markerDisplay" label={t('MAPS.THEME.MARKERS', 'Markers')} values={modes} />
          <DisplayField
            {...fields}
            name="markerStyle"
            label={t('MAPS.THEME.MARKER_STYLE', 'Marker style')}
            values={Object.values(markerStyles)}
          />
        </>
      )}
      {bookingSwitches.isSurfaceSensorInformationEnabled() && (
        <DisplayField
          {...fields}
          name="healthInfoDisplay"
          label={t('MAPS.THEME.HEALTH', 'Health information')}
          values={modes}
        />
      )}
    </FieldPair>
  )
}

interface DisplayFieldProps extends ThemeFieldsProps {
  name: 'labelDisplay' | 'markerDisplay' | 'markerStyle' | 'healthInfoDisplay'
  label: string
  values: readonly string[]
}

function DisplayField({ model, inherited, hint, onChange, name, label, values }: DisplayFieldProps) {
  const usual = themeHelper.translateDisplayLabel(inherited[name] ?? values[0])
  return (
    <Select
      label={label}
      options={[
        { value: 'default', label: t('MAPS.THEME.DEFAULT', 'Default'), hint: `${hint}: ${usual}` },
        ...values.map((value) => ({ value, label: themeHelper.translateDisplayLabel(value) })),
      ]}
      value={model[name] ?? 'default'}
      onChange={(value) => onChange({ [name]: value === 'default' ? undefined : value })}
    />
  )
}

export type PhotoChoice = Choice | 'none'

export function choiceOfPhoto({ photoContentId }: ResourceTheme): PhotoChoice {
  if (!photoContentId) return 'default'
  return photoContentId === emptyGuid() ? 'none' : 'custom'
}

interface PhotoProps extends Omit<ThemeFieldsProps, 'inherited'> {
  choice: PhotoChoice
  onChoose(choice: PhotoChoice): void
  onUploadingChange(isUploading: boolean): void
}

export function PhotoFields({ model, hint, choice, onChange, onChoose, onUploadingChange }: PhotoProps) {
  const [first] = useState(choice)
  const choose = (next: PhotoChoice) => {
    onChoose(next)
    onChange({ photoContentId: next === 'none' ? emptyGuid() : undefined, photoContentUrl: undefined })
  }
  const take = (address: string | undefined) => {
    onUploadingChange(false)
    onChange({ photoContentId: undefined, photoContentUrl: address })
  }
  return (
    <>
      <RadioGroup
        label={t('MAPS.THEME.PHOTO', 'Photo')}
        options={[
          { value: 'default', label: t('MAPS.THEME.DEFAULT', 'Default'), hint },
          { value: 'none', label: t('MAPS.THEME.NO_PHOTO', 'No photo') },
          { value: 'custom', label: t('MAPS.THEME.OWN_PHOTO', 'Own photo') },
        ]}
        value={choice}
        onChange={choose}
      />
      {choice === 'custom' && (
        <div ref={choice === first ? undefined : bringIntoSight}>
          <ClmImageUploader
            contentId={model.photoContentId}
            contentUrl={model.photoContentUrl}
            onStart={() => onUploadingChange(true)}
            onError={() => onUploadingChange(false)}
            onSuccess={({ contentUrl }) => take(contentUrl ?? undefined)}
            onDelete={() => take(undefined)}
          />
        </div>
      )}
    </>
  )
}

const bringIntoSight = (element: HTMLElement | null) => element?.scrollIntoView({ block: 'nearest' })
