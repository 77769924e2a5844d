import { Newspaper, Plus, Users } from 'lucide-react'
import { useState } from 'react'
import type { CommunityChanges } from '~/data/feeds/community'
import type { TopicCategory } from '~/data/feeds/topic'
import { feedIconHelper } from '~/data/feeds/feed-icon-helper'
import type { SpaceDetails } from '~/data/spaces/new-space'
import { spacesHelper } from '~/data/spaces/spaces-helper'
import { Button } from '~/kit/buttons/button'
import { ComboBox } from '~/kit/fields/combo-box'
import { Input } from '~/kit/fields/input'
import { RadioGroup } from '~/kit/fields/radio-group'
import type { SuggestionRow } from '~/kit/fields/suggestions'
import { TextArea } from '~/kit/fields/text-area'
import { useLoaded } from '~/kit/layout/use-loaded'
import { Thumbnail } from '~/kit/media/thumbnail'
import { wideRow, widerStack } from '~/kit/styles/arranging.css'
import { cssColorOf, storedColorOf } from '~/kit/styles/color'
import { NetworkPickerInput } from '~/parts/locations/network-picker-input'
import { findTopicCategories } from '~/parts/feeds/topic-categories'
import { useCreateTopicCategory } from '~/parts/feeds/topic-queries'
import { modalService } from '~/platform/dialogs'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { isGuid } from '~/platform/guids'
import { imagePreview } from '~/platform/requests/media-addresses'
import { t } from '~/platform/texts/texts'

export interface SpaceFieldsProps {
  type: 'Topic' | 'Community'
  details: SpaceDetails
  onChange(changed: Partial<SpaceDetails>): void
}

/** What there is to say of a new topic or community. */
export function SpaceFields({ type, details, onChange }: SpaceFieldsProps) {
  const isTopic = type === 'Topic'
  const [category, setCategory] = useState<SuggestionRow | null>(null)
  return (
    <div className={widerStack}>
      <LookField type={type} details={details} onChange={onChange} />
      <Input
        autoFocus
        label={t('COMMON.LABELS.NAME', 'Name')}
        value={details.name}
        maxLength={100}
        onChange={({ target }) => onChange({ name: target.value })}
      />
      <TextArea
        label={t('COMMON.LABELS.DESCRIPTION', 'Description')}
        value={details.description ?? ''}
        onChange={({ target }) => onChange({ description: target.value })}
      />
      <NetworkPickerInput
        label={t('COMMON.LABELS.LOCATION', 'Location')}
        network={{ id: details.networkId }}
        onChange={({ network }) => onChange({ networkId: network?.id })}
      />
      {isTopic ? (
        <>
          <CategoryField
            category={category}
            onChange={(chosen) => {
              setCategory(chosen)
              onChange({ categoryId: chosen?.id })
            }}
          />
          <RadioGroup
            label={t('SPACES.CREATE.FOR_WHOM', 'Who can read it')}
            options={getTopicPrivacies()}
            value={details.privacyType ?? 'Public'}
            onChange={(privacyType) => onChange({ privacyType })}
          />
        </>
      ) : (
        <CommunityAccessFields details={details} onChange={onChange} />
      )}
    </div>
  )
}

type MembershipMode = NonNullable<CommunityChanges['membershipMode']>

interface AccessProps {
  details: Pick<CommunityChanges, 'privacyType' | 'membershipMode'>
  onChange(changed: { privacyType?: 'Public' | 'Private'; membershipMode?: MembershipMode }): void
}

/** Who reads a community, and how people come to belong to it, for those who may settle that. */
export function CommunityAccessFields({ details, onChange }: AccessProps) {
  const { result: rights } = useLoaded(readCommunityRights)
  return (
    <>
      {rights?.mayChangePrivacy && (
        <RadioGroup
          label={t('SPACES.CREATE.FOR_WHOM', 'Who can read it')}
          options={getCommunityPrivacies()}
          value={details.privacyType === 'Private' ? 'Private' : 'Public'}
          onChange={(privacyType) => onChange({ privacyType })}
        />
      )}
      {rights?.mayChangeMembership && (
        <MembershipTypeSelect
          value={details.membershipMode}
          onChange={(membershipMode) => onChange({ membershipMode })}
        />
      )}
    </>
  )
}

const { Mandatory, OptIn, OptOut } = FeedEnums.MembershipType

async function readCommunityRights() {
  const [mayChangePrivacy, mayChangeMembership] = await Promise.all([
    spacesHelper.canChangeCommunityPrivacy(),
    spacesHelper.canChangeCommunityMembership(),
  ])
  return { mayChangePrivacy, mayChangeMembership }
}

const getTopicPrivacies = () => [
  { value: 'Public' as const, label: t('SPACES.CREATE.EVERYBODY', 'Everybody') },
  { value: 'Private' as const, label: t('SPACES.CREATE.CHOSEN', 'Only those for whom it is published') },
]

const getCommunityPrivacies = () => [
  { value: 'Public' as const, label: t('SPACES.CREATE.EVERYBODY', 'Everybody') },
  { value: 'Private' as const, label: t('SPACES.CREATE.MEMBERS', 'Only members') },
]

interface MembershipProps {
  value: MembershipMode | undefined
  onChange(value: MembershipMode): void
}

const MembershipTypeSelect = ({ value = OptIn, onChange }: MembershipProps) => (
  <RadioGroup
    label={t('SPACES.CREATE.MEMBERSHIP', 'How people become members')}
    options={getMemberships()}
    value={value}
    onChange={onChange}
  />
)

const getMemberships = () => [
  { value: OptIn, label: t('SPACES.MEMBERSHIP.OPT_IN', 'They join when they like') },
  { value: OptOut, label: t('SPACES.MEMBERSHIP.OPT_OUT', 'Everybody belongs to it, and may leave') },
  { value: Mandatory, label: t('SPACES.MEMBERSHIP.MANDATORY', 'Everybody belongs to it') },
]

interface CategoryProps {
  category: SuggestionRow | null
  onChange(category: SuggestionRow | null): void
}

/** One of the account’s, a new one, or none. */
export function CategoryField({ category, onChange }: CategoryProps) {
  const { mutateAsync: createCategory } = useCreateTopicCategory()
  const create = async (typed: string) => {
    const made: TopicCategory[] = []
    await modalService.ask({
      component: 'renameModal',
      size: 'sm',
      resolve: {
        model: {
          name: typed,
          options: {
            title: t('SPACES.CATEGORIES.NEW', 'New category'),
            saveLabel: t('COMMON.ACTIONS.CREATE', 'Create'),
            callback: async (name) => made.push(await createCategory({ name, variations: [] })),
          },
        },
      },
    })
    const [created] = made
    if (created) onChange({ id: created.id, name: created.name })
  }
  return (
    <ComboBox<SuggestionRow>
      allowEmptyValue
      label={t('SPACES.LABELS.CATEGORY', 'Category')}
      value={category}
      retrieveItemsAsync={findTopicCategories}
      footerItems={[
        {
          label: t('SPACES.CATEGORIES.NEW', 'New category'),
          icon: Plus,
          onClick: ({ keywords }) => void create(keywords),
        },
      ]}
      onChange={onChange}
    />
  )
}

const kindSigns = { Topic: Newspaper, Community: Users }

interface LookProps extends Pick<SpaceFieldsProps, 'type'> {
  details: SpaceLook
  onChange(changed: Partial<SpaceLook>): void
}

export type SpaceLook = Pick<SpaceDetails, 'iconColor' | 'thumbnailURL' | 'customThumbnailResourceId'>

/** Its sign and colour, or a picture of its own. */
export function LookField({ type, details, onChange }: LookProps) {
  const { iconColor, thumbnailURL = '', customThumbnailResourceId: pictureId } = details
  const color = iconColor && cssColorOf(iconColor)
  const picture = imagePreview(pictureId, 'image-low')
  const sign = feedIconHelper.findSingleToneIcon(thumbnailURL)
  const choose = async () => {
    const icon = await spacesHelper
      .openSpacesIconPicker({
        spaceType: type,
        color,
        iconId: pictureId || feedIconHelper.getChannelSingleToneIcons().find(({ thumbnail }) => thumbnail === sign)?.id,
        customIcons: [
          ...(pictureId && picture ? [{ id: pictureId, thumbnail: picture }] : []),
          { id: 'upload', type: 'upload', thumbnail: '' },
        ],
      })
      .catch(() => undefined)
    if (!icon) return
    const { color: chosen, iconId, iconThumbnail } = icon
    const isOwn = isGuid(iconId)
    onChange({
      iconColor: chosen ? storedColorOf(chosen) : undefined,
      ...(iconId && {
        thumbnailURL: isOwn ? undefined : iconThumbnail,
        customThumbnailResourceId: isOwn ? iconId : undefined,
      }),
    })
  }
  return (
    <div className={wideRow}>
      <Thumbnail
        size={72}
        kind={type === 'Topic' ? 'topic' : 'community'}
        imageSrc={picture}
        // Without a sign, the colour shows on one of its kind.
        iconPath={sign ?? (color && kindSigns[type])}
        iconColor={color}
      />
      <Button category="blind" size="small" onClick={() => void choose()}>
        {t('CHANNELS.ACTIONS.CHANGE_PICTURE', 'Change picture')}
      </Button>
    </div>
  )
}
