import { Search, User as UserSign, Users } from 'lucide-react'
import { runInAction } from 'mobx'
import { observer } from 'mobx-react-lite'
import { type ReactNode, useEffect, useState } from 'react'
import type { PublishTarget } from '~/data/publishing/publish-to'
import { allUsersTarget, publishingHelper } from '~/data/publishing/publishing-helper'
import type { TargetTag } from '~/data/targets/target'
import { targetTag } from '~/data/targets/target-tag'
import { Button } from '~/kit/buttons/button'
import { Chip } from '~/kit/fields/chip'
import { useUnsettledFields } from '~/kit/fields/saved-together'
import { Switch } from '~/kit/fields/switch'
import { stack, widerStack, wrappingRow } from '~/kit/styles/arranging.css'
import type { PickedItem } from '~/parts/targets/dialogs'
import { modalService } from '~/platform/dialogs'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { tagOf } from './add-targets'
import { displays } from './displays'
import { people } from './people'
import { PublishCount } from './publish-count'
import { asCounted, type Side } from './side'

export interface PublishedRecord {
  publishTo?: PublishTarget[]
  /** 1: it comes on top of what its targets have. */
  publishingRule?: number
}

interface Props {
  /** It changes in place, and whoever owns it saves it. For another record, give the panel another `key`. */
  channel: PublishedRecord
  /** Says whether all that was typed is known. */
  validation?: { valid?: boolean }
  onChange?: (channel: PublishedRecord) => void
}

/** Whom and what a record is published to, in little room. */
export const RazPublishSettings = observer(function RazPublishSettings({ channel, validation, onChange }: Props) {
  const [users, setUsers] = useState(() => readTags(channel, publishingHelper.getPublishedUsers))
  const [devices, setDevices] = useState(() => readTags(channel, publishingHelper.getPublishedDevices))
  const [isOn, setIsOn] = useState(users.length + devices.length > 0)

  const { isUnsettled } = useUnsettledFields()
  useEffect(() => {
    if (validation) change(validation, { valid: !isUnsettled })
  }, [validation, isUnsettled])

  function update(newUsers: TargetTag[], newDevices: TargetTag[]) {
    setUsers(newUsers)
    setDevices(newDevices)
    const targets = [...newUsers.map(people.toTarget), ...newDevices.map(displays.toTarget)]
    runInAction(() => {
      // Others may hold the list.
      channel.publishTo ??= []
      channel.publishTo.splice(0, Infinity, ...targets)
    })
    onChange?.(channel)
  }
  const addUsers = (added: TargetTag[]) => addTo(users, added, (all) => update(all, devices))
  const turn = (isNowOn: boolean) => {
    setIsOn(isNowOn)
    update(isNowOn ? [myself()] : [], isNowOn ? devices : [])
  }
  const append = (isAppending: boolean) => {
    change(channel, { publishingRule: isAppending ? 1 : 0 })
    onChange?.(channel)
  }

  return (
    <div className={widerStack}>
      <Switch label={t('PUBLISHING.SETTINGS.ENABLED', 'Publish it')} checked={isOn} onChange={turn} />
      {isOn && (
        <>
          <Switch
            label={t('PUBLISHING.SETTINGS.APPEND', 'Add it to what displays already play')}
            checked={channel.publishingRule === 1}
            onChange={append}
          />
          <SideTags side={people} tags={users} onChange={(tags) => update(tags, devices)} onFind={addUsers}>
            <Chip iconProps={{ path: Users }} onClick={() => addUsers([asTag(allUsersTarget)])}>
              {t('PUBLISHING.TARGETS.ALL_USERS', 'All users')}
            </Chip>
            <Chip iconProps={{ path: UserSign }} onClick={() => addUsers([myself()])}>
              {t('PUBLISHING.SETTINGS.ME', 'Me')}
            </Chip>
          </SideTags>
          <SideTags
            side={displays}
            tags={devices}
            onChange={(tags) => update(users, tags)}
            onFind={(added) => addTo(devices, added, (all) => update(users, all))}
          />
          <PublishCount
            devices={devices.map((tag) => asCounted(displays.toTarget(tag)))}
            users={users.map((tag) => asCounted(people.toTarget(tag)))}
          />
        </>
      )}
    </div>
  )
})

interface SideProps {
  side: Side
  tags: TargetTag[]
  onChange: (tags: TargetTag[]) => void
  onFind: (found: TargetTag[]) => void
  /** Tags that people often want. */
  children?: ReactNode
}

function SideTags({ side, tags, onChange, onFind, children }: SideProps) {
  const { title, hint, fieldPlaceholder, unknown } = side.texts()
  const find = async () => {
    const selectedItems: PickedItem[] = []
    const model = { type: side.kind, selectedItems }
    await modalService.openCustom({ component: 'publishSearchModal', size: 'publish-search', resolve: { model } })
    onFind(selectedItems.map(tagOf))
  }
  return (
    <div className={stack}>
      <side.Field
        label={title}
        hint={hint}
        placeholder={fieldPlaceholder}
        invalidText={unknown}
        model={tags}
        onChange={onChange}
      />
      <div className={wrappingRow}>
        {children}
        <Button category="blind" size="small" icon={Search} onClick={() => void find().catch(() => {})}>
          {t('PUBLISHING.ACTIONS.FIND', 'Find')}
        </Button>
      </div>
    </div>
  )
}

/** Nobody is there twice. */
function addTo(tags: readonly TargetTag[], added: readonly TargetTag[], keep: (all: TargetTag[]) => void): void {
  const fresh = added.filter((tag) => !tags.some(({ id }) => id === tag.id))
  if (fresh.length > 0) keep([...tags, ...fresh])
}

/** In the order of the list, which the two halves turn round. */
const readTags = (
  { publishTo = [] }: PublishedRecord,
  choose: (targets: readonly PublishTarget[]) => PublishTarget[],
): TargetTag[] => choose(publishTo).toReversed().map(asTag)

/** People may have changed their own name since. */
function asTag({ targetId, targetType, name = '' }: PublishTarget): TargetTag {
  const me = permissionHelper.getCurrentUser()
  const isMe = targetType === RAZEnums.ResourceType.User && targetId === me.id
  return targetTag({ id: String(targetId ?? ''), type: targetType, name: (isMe && me.name) || name })
}

const myself = (): TargetTag => {
  const { id, name } = permissionHelper.getCurrentUser()
  return asTag({ targetId: id, targetType: RAZEnums.ResourceType.User, name })
}
