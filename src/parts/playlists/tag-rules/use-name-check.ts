import { useEffect, useState } from 'react'
import { isRuleNameTaken } from '~/data/playlists/rule-names'
import { nameNotChecked, nameTaken } from './rule-name-dialog'

const pauseInTyping = 250

/** Says while people type whether other rules have the name. That it can't be checked is another matter, and said so. */
export function useNameCheck(name: string, own?: { id: string; name: string }) {
  const wanted = name.trim()
  const isNew = wanted !== '' && wanted !== own?.name
  const [checked, setChecked] = useState<{ name: string; error?: string }>()

  const ownId = own?.id
  useEffect(() => {
    if (!isNew) return undefined
    let cancel = () => {}
    const timer = setTimeout(() => {
      const check = isRuleNameTaken(wanted, ownId)
      cancel = check.cancel
      check.then(
        (isTaken) => setChecked({ name: wanted, ...(isTaken && { error: nameTaken() }) }),
        () => setChecked({ name: wanted, error: nameNotChecked() }),
      )
    }, pauseInTyping)
    return () => {
      clearTimeout(timer)
      cancel()
    }
  }, [isNew, wanted, ownId])

  const isKnown = checked?.name === wanted
  return { isChecking: isNew && !isKnown, error: isNew && isKnown ? checked.error : undefined }
}
