import { useEffect, useState } from 'react'
import { profileMenu } from '~/data/users/profile-menu'

/** The account's own colour; nothing until it is known. */
export function useAccentColor(): string | undefined {
  const [accentColor, setAccentColor] = useState<string>()
  useEffect(() => void profileMenu.getAccentColor().then(setAccentColor), [])
  return accentColor
}
