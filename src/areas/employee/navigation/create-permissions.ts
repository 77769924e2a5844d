import { useEffect, useState } from 'react'
import { pageHelper, storyHelper } from '~/data/pages/writing-rights'
import { quickPostHelper } from '~/data/posts/quick-post-helper'
import { spacesHelper } from '~/data/spaces/spaces-helper'
import { keepAsking } from '~/platform/session/ask-again'

const none = {
  canPost: false,
  canCreatePages: false,
  canCreateStories: false,
  canCreateCommunities: false,
  /** Any kind of them. */
  canCreateSpaces: false,
  hasSpacesToChoose: false,
}

export type CreatePermissions = typeof none

/** What the person may create. Nothing until all answers are there. */
export function useCreatePermissions(): CreatePermissions {
  const [permissions, setPermissions] = useState(none)
  useEffect(() => {
    const asking = keepAsking(readPermissions, () => console.error('Error getting the permissions'))
    asking.then(setPermissions, () => {})
    return () => asking.cancel()
  }, [])
  return permissions
}

async function readPermissions(): Promise<CreatePermissions> {
  const [canPost, canCreatePages, canCreateStories, { channels, communities, topics }] = await Promise.all([
    quickPostHelper.canUseSharebox(),
    pageHelper.canCreatePage(),
    storyHelper.canCreateStory(),
    spacesHelper.canCreateSpaces(),
  ])
  return {
    canPost,
    canCreatePages,
    canCreateStories,
    canCreateCommunities: communities,
    canCreateSpaces: channels || communities || topics,
    hasSpacesToChoose: [channels, communities, topics].filter(Boolean).length > 1,
  }
}
