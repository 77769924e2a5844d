import { useEffect, useState } from 'react'
import { userProfileHelper } from '~/data/users/user-profile-helper'

/** Where somebody's page is. Null until that is known, and for good where people may not open it. */
export function useProfileHref(id: string | undefined): string | null {
  const [known, setKnown] = useState<{ id: string; href: string | null }>()
  useEffect(() => {
    let isWanted = true
    if (id) void userProfileHelper.getUserProfileHref({ id }).then((href) => isWanted && setKnown({ id, href }))
    return () => void (isWanted = false)
  }, [id])
  return known && known.id === id ? known.href : null
}
