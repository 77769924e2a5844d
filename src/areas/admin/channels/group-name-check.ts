import { useEffect, useState } from 'react'
import { channelGroupService } from '~/data/channels/channel-group-service'
import { latest } from '~/platform/requests/task'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'

/**
 * Says while people type whether another channel group has the name. Only the newest name counts. Nobody has to be asked
 * about none, or about the `own` one.
 */
export function useGroupNameCheck(name: string, own = '') {
  const wanted = name.trim()
  const isOwn = wanted.toLowerCase() === own.trim().toLowerCase()
  const [check] = useState(() => latest(channelGroupService.isChannelGroupNameExist))
  const [checked, setChecked] = useState({ name: '', isTaken: false })
  useEffect(() => {
    if (!wanted || isOwn) return undefined
    const asking = check(wanted)
    asking.then(
      (isTaken) => setChecked({ name: wanted, isTaken }),
      () => {
        setChecked({ name: wanted, isTaken: false })
        notificationHelper.showError(
          t('CHANNELS.GROUPS.ERRORS.CHECK', 'Failed to check if the channel group name is unique. Please try again.'),
        )
      },
    )
    return asking.cancel
  }, [check, wanted, isOwn])
  const isKnown = !wanted || isOwn || checked.name === wanted
  const isTaken = isKnown && !isOwn && wanted !== '' && checked.isTaken
  return {
    isRunning: !isKnown,
    error: isTaken ? t('CHANNELS.GROUPS.ERRORS.TAKEN', 'There is a group with this name.') : undefined,
  }
}
