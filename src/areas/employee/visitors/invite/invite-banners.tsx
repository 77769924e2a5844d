import { X } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { visitorsHelper } from '~/data/visitors/visitors-helper'
import { Button } from '~/kit/buttons/button'
import { BannerAlert } from '~/kit/media/banner-alert'
import { row } from '~/kit/styles/arranging.css'
import { VisitorsEnums } from '~/platform/enums/visitors-enums'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import type { InviteForm } from './invite-form'
import type { InviteeList } from './invitee-list'
import { describeTally } from './obstacles'

interface Props {
  invite: InviteForm
  list: InviteeList
}

/** What went wrong, and what people should know about those whom they invite. */
export const InviteBanners = observer(function InviteBanners({ invite: { form }, list }: Props) {
  const { notice, faults, guests } = form
  return (
    <>
      {notice && (
        <BannerAlert type="warning" message={notice.message}>
          <span className={row}>
            {notice.action === VisitorsEnums.ErrorActions.DownloadTemplate && (
              <Button
                category="blind"
                size="small"
                onClick={() => void visitorsHelper.handleErrorAction(notice.action)}
              >
                {t('EMPLOYEEAPP.VISITORS.ACTIONS.DOWNLOAD_TEMPLATE', 'Download the template')}
              </Button>
            )}
            {notice.allowClose && (
              <Button category="blindSubtle" size="small" icon={X} onClick={() => change(form, { notice: null })}>
                {t('COMMON.ACTIONS.CLOSE', 'Close')}
              </Button>
            )}
          </span>
        </BannerAlert>
      )}
      {faults.size > 0 && guests.length > 1 && (
        <BannerAlert type="warning" message={describeTally(faults.size)}>
          <Button category="blind" size="small" onClick={list.showNextError}>
            {t('EMPLOYEEAPP.VISITORS.ACTIONS.SHOW_NEXT', 'Show the next')}
          </Button>
        </BannerAlert>
      )}
      {guests.some(({ showHostPrivacyBanner }) => showHostPrivacyBanner) && (
        <BannerAlert
          message={t(
            'EMPLOYEEAPP.VISITORS.LABELS.HOST_PRIVACY_NOTICE',
            'A colleague has invited somebody with this address before, so we have filled in the name.',
          )}
        />
      )}
    </>
  )
})
