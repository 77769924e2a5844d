import { RadioGroup } from '~/kit/fields/radio-group'
import { wideStack } from '~/kit/styles/arranging.css'
import { UserTagsInput } from '~/parts/targets/user-tags-input'
import { t } from '~/platform/texts/texts'
import type { HomeRule } from './edited-location'

interface Props {
  value: HomeRule
  onChange(value: HomeRule): void
}

/** Who may choose a location as the place where they work. */
export function HomeAssignmentField({ value, onChange }: Props) {
  const { configuration, targets } = value
  return (
    <div className={wideStack}>
      <RadioGroup
        label={t('MAPS.HOME.LABEL', 'Who can choose it as their home location')}
        options={[
          { value: 'Inherited', label: t('MAPS.HOME.INHERITED', 'The same people as in the location above') },
          { value: 'Explicit', label: t('MAPS.HOME.EXPLICIT', 'Only certain people and groups') },
        ]}
        value={configuration}
        onChange={(chosen) => onChange({ ...value, configuration: chosen })}
      />
      {configuration === 'Explicit' && (
        <UserTagsInput
          label={t('MAPS.HOME.TARGETS', 'People and groups')}
          hint={targets.length === 0 ? t('MAPS.HOME.NOBODY', 'While nobody is here, nobody can choose it.') : undefined}
          model={targets.map(({ targetId: id, targetType: type, name = '' }) => ({ id, type, name }))}
          onChange={(tags) =>
            onChange({
              ...value,
              targets: tags.map(({ id, name, tagType }) => ({
                targetId: id,
                targetType: tagType === 'user' ? 'User' : 'UserGroup',
                name,
              })),
            })
          }
        />
      )}
    </div>
  )
}
