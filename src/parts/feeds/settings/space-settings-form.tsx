/*
 * Lets somebody edit the settings for posts in one draft that all sections share. `LoadedForm`
 * reads the settings and hands them to `Fields`, which creates the draft once, and each control
 * writes its own field into the draft's model with `change`. `RuleField` knows nothing of the
 * draft: it gets a role and a list of people, and reports changes through two callbacks, so the
 * three community rules can share it. Fields that depend on a choice, such as the threshold or the
 * time, are shown only while that choice is made, and hiding them leaves their values in the
 * model.
 */
import { parseTime, type Time } from '@internationalized/date'
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { readSpaceSettings, saveSpaceSettings, type SpaceSettings } from '~/data/spaces/space-settings'
import { userService } from '~/data/users/user-service'
import { NumberField } from '~/kit/fields/number-field'
import { RadioGroup } from '~/kit/fields/radio-group'
import { Select } from '~/kit/fields/select'
import { PageSection } from '~/kit/layout/page-parts'
import { TimeField } from '~/kit/pickers/time-field'
import { wideStack } from '~/kit/styles/arranging.css'
import { createDraft } from '~/parts/editing/draft'
import { DraftSaveBar } from '~/parts/editing/draft-save-bar'
import { LoadedForm } from '~/parts/editing/loaded-form'
import { UserTagsInput } from '~/parts/targets/user-tags-input'
import { UserEngagementEnums } from '~/platform/enums/user-engagement-enums'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'

interface Props {
  /** Also who may start and change communities. */
  hasCommunities?: boolean
}

/** What holds for posts everywhere: what becomes of reported ones, and who hears of new ones. */
export const SpaceSettingsForm = ({ hasCommunities = false }: Props) => (
  <LoadedForm read={readSpaceSettings} fields={4}>
    {(settings) => <Fields settings={settings} hasCommunities={hasCommunities} />}
  </LoadedForm>
)

interface FieldsProps extends Props {
  settings: SpaceSettings
}

/**
 * Being an observer matters here, because the values of the model are read during this render,
 * also those that go to `RuleField`. That one is a plain component and gets new values only when
 * this one renders again.
 */
const Fields = observer(function Fields({ settings, hasCommunities }: FieldsProps) {
  // The initializer of `useState` runs once for each mount, so rendering again keeps the same
  // draft and what somebody has typed. It also means that a later change of the `settings` prop
  // doesn't reach the draft.
  const [draft] = useState(() =>
    createDraft(settings, saveSpaceSettings, {
      // The answer to a save is taken into the form as it is, since it has the same fields as what
      // was read.
      readAnswer: (saved) => saved,
      failure: t('SPACES.SETTINGS.NOT_SAVED', 'Error saving configuration'),
    }),
  )
  const { model } = draft
  return (
    <>
      {hasCommunities && (
        <PageSection title={t('SPACES.VIEWS.COMMUNITIES', 'Communities')}>
          <RuleField
            label={t('SPACES.SETTINGS.CREATE', 'Who may start communities')}
            role={model.createRoles}
            people={model.publicUsers}
            onRoleChange={(createRoles) => change(model, { createRoles })}
            onPeopleChange={(publicUsers) => change(model, { publicUsers })}
          />
          <RuleField
            label={t('SPACES.SETTINGS.PRIVACY', 'Who may make a community public or private')}
            role={model.privateRoles}
            people={model.privateUsers}
            onRoleChange={(privateRoles) => change(model, { privateRoles })}
            onPeopleChange={(privateUsers) => change(model, { privateUsers })}
          />
          <RuleField
            label={t('SPACES.SETTINGS.MEMBERSHIP', 'Who may settle how people become members')}
            role={model.membershipRoles}
            people={model.membershipUsers}
            onRoleChange={(membershipRoles) => change(model, { membershipRoles })}
            onPeopleChange={(membershipUsers) => change(model, { membershipUsers })}
          />
        </PageSection>
      )}
      <PageSection title={t('SPACES.SETTINGS.REPORTS', 'Reported posts')}>
        <RadioGroup
          label={t('SPACES.SETTINGS.WORKFLOW', 'When somebody reports a post')}
          options={getWorkflows()}
          value={model.reportOptionWorkflow}
          onChange={(reportOptionWorkflow) => change(model, { reportOptionWorkflow })}
        />
        {model.reportOptionWorkflow === 'ThresholdRemove' && (
          <NumberField
            label={t('SPACES.SETTINGS.THRESHOLD', 'After how many reports')}
            min={1}
            value={model.reportOptionThreshold}
            onChange={(threshold) => change(model, { reportOptionThreshold: threshold ?? 1 })}
          />
        )}
      </PageSection>
      <PageSection title={t('SPACES.SETTINGS.NOTIFICATIONS', 'Notifications')}>
        <RadioGroup
          label={t('SPACES.SETTINGS.NOTIFY', 'What people hear of once a day')}
          options={[
            { value: NewPosts, label: t('SPACES.SETTINGS.NEW_POSTS', 'New posts in what they follow') },
            { value: None, label: t('SPACES.SETTINGS.NOTHING', 'Nothing') },
          ]}
          value={model.engagementNotificationType}
          onChange={(engagementNotificationType) => change(model, { engagementNotificationType })}
        />
        {model.engagementNotificationType === NewPosts && (
          <TimeField
            label={t('SPACES.SETTINGS.TIME', 'When')}
            hint={t('SPACES.SETTINGS.TIME_HINT', 'By the clock where each of them is.')}
            value={readTime(model.engagementNotificationTime)}
            onChange={(time) => time && change(model, { engagementNotificationTime: time.toString().slice(0, 5) })}
          />
        )}
      </PageSection>
      <DraftSaveBar draft={draft} />
    </>
  )
})

/**
 * Declared below `Fields` but read only while that renders, when the module has been evaluated.
 * Reading them at the top level further up would throw.
 */
const { NewPosts, None } = UserEngagementEnums.EngagementNotificationType

interface RuleProps {
  label: string
  /**
   * 'None' is shown as "Everybody": it sets no limit, so `RuleField` then hides the field for
   * people. Those already chosen stay in the model and are back when another role is picked.
   */
  role: string
  /**
   * Plain entries without pictures; `withFace` adds those only for the field.
   */
  people: SpaceSettings['publicUsers']
  onRoleChange: (role: string) => void
  /**
   * Gets a whole new list each time, never a changed old one, reduced to `id`, `name` and
   * `tagType`.
   */
  onPeopleChange: (people: SpaceSettings['publicUsers']) => void
}

/** Everybody from a role upwards, and some people besides. */
const RuleField = ({ label, role, people, onRoleChange, onPeopleChange }: RuleProps) => (
  <div className={wideStack} role="group" aria-label={label}>
    <Select label={label} options={getRoles()} value={role} onChange={onRoleChange} />
    {role !== 'None' && (
      <UserTagsInput
        label={t('SPACES.SETTINGS.AND_THESE', 'And these people')}
        model={people.map(withFace)}
        onChange={(tags) => onPeopleChange(tags.map(({ id, name, tagType }) => ({ id, name, tagType })))}
      />
    )}
  </div>
)

/**
 * Adds a picture to tags that are users and returns others, such as groups of people, unchanged.
 * The `icon` is only for show: `RuleField` picks the three stored fields out of each tag on the
 * way back, so it doesn't get into the draft.
 */
const withFace = (person: SpaceSettings['publicUsers'][number]) => {
  const { id, name, tagType } = person
  return tagType === 'user' ? { ...person, icon: { name, thumbnail: userService.getUserAvatar(id) } } : person
}

/**
 * A function rather than a constant, so that the labels are looked up on each render and not once
 * when the module loads. The same goes for `getWorkflows`.
 */
const getRoles = () => [
  { value: 'None', label: t('SPACES.ROLES.EVERYBODY', 'Everybody') },
  { value: 'Publisher', label: t('SPACES.ROLES.PUBLISHERS', 'Publishers') },
  { value: 'Owner', label: t('SPACES.ROLES.OWNERS', 'Owners') },
]

/**
 * `Fields` compares the model with 'ThresholdRemove' to decide whether to ask for the number of
 * reports, so the two spellings must stay the same. An emptied number field counts as 1.
 */
const getWorkflows = () => [
  { value: 'FlagPost', label: t('SPACES.WORKFLOWS.KEEP', 'It stays until a moderator has decided') },
  { value: 'BlockPost', label: t('SPACES.WORKFLOWS.REMOVE', 'It goes at once') },
  { value: 'ThresholdRemove', label: t('SPACES.WORKFLOWS.THRESHOLD', 'It goes after several reports') },
]

/** Servers may have kept something else. */
function readTime(text: string): Time | null {
  try {
    // Takes a time such as '08:30'. On the way back `toString` gives '08:30:00', of which the form
    // keeps the first five characters, '08:30' again.
    return parseTime(text)
  } catch {
    // `parseTime` throws on text that it can't read, which would break the whole form during
    // rendering. With null the field has no time, and the stored text stays as it is until
    // somebody picks one, because `onChange` ignores an empty time.
    return null
  }
}
