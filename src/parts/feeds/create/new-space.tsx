import { useState } from 'react'
import type { SpaceRights } from '~/data/spaces/community-rules'
import { createSpace, type SpaceDetails } from '~/data/spaces/new-space'
import { quickActionsService } from '~/data/quick-actions-service'
import type { NewSpace, SpaceOptions } from '~/data/spaces/space'
import { Button } from '~/kit/buttons/button'
import { RadioGroup } from '~/kit/fields/radio-group'
import { BannerAlert } from '~/kit/media/banner-alert'
import { useProblem } from '~/kit/overlays/use-problem'
import { widerStack } from '~/kit/styles/arranging.css'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { readFailure } from '~/platform/requests/failure-texts'
import { sessionService } from '~/platform/session/session-service'
import { t } from '~/platform/texts/texts'
import { SpaceFields } from './space-fields'

type Kind = NewSpace['type']

/** A space while people say what it will be. `onCreated` hears of it once it is there. */
export function useNewSpace(
  { type, locationId }: SpaceOptions,
  rights: SpaceRights,
  onCreated: (space: NewSpace) => void,
) {
  const kinds = listKinds(rights).filter(({ value }) => !type || value === type)
  const [chosen, setKind] = useState<Kind>()
  const kind = chosen ?? kinds[0]?.value
  const networkId = locationId ?? String(sessionService.getUserSession().currentNetworkId)
  const [details, setDetails] = useState<SpaceDetails>({ name: '', networkId })
  const [isSaving, setIsSaving] = useState(false)
  const [problem, setProblem] = useProblem()

  async function create(): Promise<void> {
    setIsSaving(true)
    setProblem(undefined)
    try {
      const isFeed = kind === 'Topic' || kind === 'Community'
      const created = isFeed
        ? await createSpace(kind, { ...details, name: details.name.trim() })
        : await createChannel(details.networkId)
      if (created) return onCreated(created)
    } catch (failure) {
      setProblem(readFailure(failure) ?? t('CHANNELS.ERRORS.NOT_CREATED', 'It couldn’t be created. Please try again.'))
    }
    return setIsSaving(false)
  }
  return {
    kinds,
    kind,
    setKind,
    details,
    change: (changed: Partial<SpaceDetails>) => setDetails((present) => ({ ...present, ...changed })),
    isChanged: Boolean(details.name || details.description || details.thumbnailURL || details.iconColor),
    canCreate: kind === 'Channel' || (kind !== undefined && details.name.trim() !== ''),
    isSaving,
    problem,
    create,
  }
}

interface Props {
  space: ReturnType<typeof useNewSpace>
}

/** Its kind, where there is a choice, and what there is to say of that. */
export const NewSpaceFields = ({ space: { kinds, kind, setKind, details, change, problem } }: Props) => (
  <div className={widerStack}>
    {kinds.length > 1 && (
      <RadioGroup
        label={t('SPACES.CREATE.KIND', 'What do you want to start?')}
        options={kinds}
        value={kind ?? null}
        onChange={setKind}
      />
    )}
    {kind === undefined && <p>{t('SPACES.CREATE.NOT_ALLOWED', 'You do not have permissions to create spaces.')}</p>}
    {(kind === 'Topic' || kind === 'Community') && <SpaceFields type={kind} details={details} onChange={change} />}
    {problem && <BannerAlert type="negative" message={problem} />}
  </div>
)

/** Goes on, or says what went wrong. */
export const CreateSpaceButton = ({ space: { kind, canCreate, isSaving, create } }: Props) => (
  <Button disabled={!canCreate} loading={isSaving} onClick={() => void create()}>
    {kind === 'Channel' ? t('COMMON.ACTIONS.CONTINUE', 'Continue') : t('COMMON.ACTIONS.CREATE', 'Create')}
  </Button>
)

const listKinds = ({ communities, topics, channels }: SpaceRights): { value: Kind; label: string; hint: string }[] => [
  ...(communities
    ? [
        {
          value: 'Community' as const,
          label: t('SPACES.KINDS.COMMUNITY', 'Community'),
          hint: t('SPACES.KINDS.COMMUNITY_HINT', 'People join it, and write to each other.'),
        },
      ]
    : []),
  ...(topics
    ? [
        {
          value: 'Topic' as const,
          label: t('SPACES.KINDS.TOPIC', 'Topic'),
          hint: t('SPACES.KINDS.TOPIC_HINT', 'Holds pages that belong together.'),
        },
      ]
    : []),
  ...(channels
    ? [
        {
          value: 'Channel' as const,
          label: t('SPACES.KINDS.CHANNEL', 'Channel'),
          hint: t('SPACES.KINDS.CHANNEL_HINT', 'Plays on displays, and shows in the app.'),
        },
      ]
    : []),
]

/** Channels have a dialog of their own. Undefined when people leave that. */
async function createChannel(networkId: string | undefined): Promise<NewSpace | undefined> {
  const channel = await quickActionsService.createChannel(RAZEnums.ChannelType.Playlist, { networkId })
  return channel && { id: channel.id, type: 'Channel' }
}
