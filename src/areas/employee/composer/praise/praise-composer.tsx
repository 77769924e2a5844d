import { useQuery } from '@tanstack/react-query'
import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { communityClient } from '~/data/feeds/community-client'
import type { PostTarget, PraisedPerson } from '~/data/posts/writing/written-post'
import { userService } from '~/data/users/user-service'
import type { RowRange } from '~/kit/fields/suggestions'
import { ovQueryClient } from '~/parts/screens/query-client'
import { type PickedPerson, pickedPerson } from '~/parts/users/person-rows'
import { UsersField } from '~/parts/users/user-field'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { change } from '~/platform/records'
import { arrayToLabel } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { useShareboxContext } from '../sharebox-context'
import { ShareboxEditor } from '../sharebox-editor'
import type { Sharebox } from '../sharebox-store'
import { EarlierTitleField, type TypeFormProps } from '../title-field'
import { PraisePicker } from './praise-picker'
import { findOutsiders, findPrivateCommunityMembers, getPrivateCommunityIds } from './private-communities'

/** A praise: what for, for whom, and why. */
export const PraiseComposerContainer = observer(function PraiseComposerContainer({ toolbar }: TypeFormProps) {
  const { sharebox } = useShareboxContext()
  const { praise, feeds } = sharebox.post
  const { strangers, choosePeople } = useStrangers(sharebox)
  return (
    <>
      <EarlierTitleField />
      <PraisePicker selectedType={praise.praiseType} onSelect={(praiseType) => change(praise, { praiseType })} />
      <UsersField
        label={t('EMPLOYEEAPP.SHAREBOX.LABELS.COLLEAGUES', 'Whom would you like to praise?')}
        value={praise.praisedPeople.map(toPicked)}
        onChange={(people) => choosePeople(people.flatMap(toPraised))}
        find={(keywords, page) => findColleagues(feeds, keywords, page)}
        error={strangers}
      />
      <ShareboxEditor toolbar={toolbar} label={t('EMPLOYEEAPP.SHAREBOX.LABELS.PRAISE_TEXT', 'What have they done?')} />
    </>
  )
})

/**
 * Only people who can read it are offered. But once they are chosen, somebody may choose a place to which they don't
 * belong: then this says who they are, and the praise doesn't go out.
 */
function useStrangers(sharebox: Sharebox) {
  const { feeds, praise } = sharebox.post
  const { praisedPeople } = praise
  const places = feeds.map(({ id }) => id).join()
  const [foundFor, setFoundFor] = useState(places)
  const { data: outsiders = [] } = useQuery(
    {
      queryKey: ['praisedOutsiders', places, praisedPeople.map(({ id }) => id)],
      queryFn: async () => findOutsiders(await findPrivateIds(feeds), praisedPeople),
      enabled: !sharebox.isEdit && praisedPeople.length > 0 && places !== foundFor,
    },
    ovQueryClient,
  )
  const names = arrayToLabel(outsiders.map(({ name }) => name))
  const strangers = names
    ? t('EMPLOYEEAPP.SHAREBOX.ERRORS.OUTSIDERS', 'Can’t read it there: {{names}}.', { names })
    : undefined
  useEffect(() => void change(sharebox, { strangers }), [sharebox, strangers])

  const choosePeople = (people: PraisedPerson[]) => {
    if (praisedPeople.length === 0) setFoundFor(places)
    change(praise, { praisedPeople: people })
  }
  return { strangers, choosePeople }
}

/** Everybody else who can read it. */
async function findColleagues(feeds: readonly PostTarget[], keywords: string, page: RowRange) {
  const privateIds = await findPrivateIds(feeds)
  const { items, size } =
    privateIds.length > 0
      ? await findPrivateCommunityMembers(privateIds, keywords, page)
      : await userService
          .getProfilesUsers({ ...page, keywords, sortBy: 'name', status: 'active' })
          .map((found) => ({ items: found.items.map(pickedPerson), size: found.size }))
  const me = permissionHelper.getCurrentUserId()
  return { items: items.filter(({ id }) => id !== me), size }
}

const findPrivateIds = (feeds: readonly PostTarget[]) =>
  getPrivateCommunityIds({ communities: feeds, getCommunity: (id) => communityClient.getCommunity(id) })

const toPicked = ({ id, name, email, avatar }: PraisedPerson): PickedPerson => ({
  id,
  name,
  ...(email && { email }),
  iconModel: { name, thumbnail: avatar ?? null },
})

const toPraised = ({ id, name, email, iconModel }: PickedPerson): PraisedPerson[] =>
  id ? [{ id, name, ...(email && { email }), ...(iconModel?.thumbnail && { avatar: iconModel.thumbnail }) }] : []
