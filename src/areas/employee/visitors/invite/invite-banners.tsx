import { observer } from 'mobx-react-lite'
import { visitorsHelper } from '~/data/visitors/visitors-helper'
import { writeWatchlistBanner } from '~/data/visitors/watchlist'
import { TextButton } from '~/kit/buttons/text-button'
import { BannerAlert } from '~/kit/media/banner-alert'
import { VisitorsEnums } from '~/platform/enums/visitors-enums'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import type { InviteForm } from './invite-form'
import * as styles from './invite.css'
import type { InviteeList } from './invitee-list'
import { describeTally } from './obstacles'

interface Props {
  invite: InviteForm
  list: InviteeList
}

/** What went wrong, and what people should know about those whom they invite. It stays while the rest scrolls. */
export const InviteBanners = observer(function InviteBanners({ invite: { form }, list }: Props) {
  const { notice, faults, guests } = form
  const isFoundElsewhere = guests.some(({ showHostPrivacyBanner }) => showHostPrivacyBanner)
  const isParty = guests.length > 1
  const troubles = [
    isParty && faults.size > 0 && describeTally(faults.size),
    isParty && guests.some(({ isWatchlistMatch }) => isWatchlistMatch) && writeWatchlistBanner(guests),
  ].filter((trouble) => trouble !== false)
  if (!notice && troubles.length === 0 && !isFoundElsewhere) return null
  return (
    <div className={styles.banners}>
      {notice && (
        <BannerAlert type="warning" message={notice.message}>
          {notice.action === VisitorsEnums.ErrorActions.DownloadTemplate && (
            <TextButton onClick={() => void visitorsHelper.handleErrorAction(notice.action)}>
              {t('EMPLOYEEAPP.VISITORS.ACTIONS.DOWNLOAD_TEMPLATE', 'Download the template')}
            </TextButton>
          )}
          {notice.allowClose && (
            <TextButton onClick={() => change(form, { notice: null })}>{t('COMMON.ACTIONS.CLOSE', 'Close')}</TextButton>
          )}
        </BannerAlert>
      )}
      {troubles.map((trouble) => (
        <BannerAlert key={trouble} type="warning" message={trouble}>
          <TextButton onClick={list.showNextError}>{t('EMPLOYEEAPP.VISITORS.ACTIONS.SHOW_ERROR', 'Show')}</TextButton>
        </BannerAlert>
      ))}
      {isFoundElsewhere && (
        <BannerAlert
          message={t(
            'EMPLOYEEAPP.VISITORS.LABELS.HOST_PRIVACY_NOTICE',
            'A colleague has invited somebody with this address before, so we have filled in the name.',
          )}
        />
      )}
    </div>
  )
})
