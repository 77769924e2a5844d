import { Copy, Download } from 'lucide-react'
import { Button } from '~/kit/buttons/button'
import { lazyPart } from '~/kit/overlays/lazy-part'
import { stack, wideStack, wrappingRow } from '~/kit/styles/arranging.css'
import { soft } from '~/kit/styles/text.css'
import { downloadCode } from '~/parts/codes/saved-code'
import { copyLink } from '~/platform/browser/copy-link'
import { t } from '~/platform/texts/texts'
import { getBroadcastLinks } from './link-addresses'

const QrCode = lazyPart(() => import('~/kit/media/qr-code'))

interface Props {
  id: string
  title: string
}

/** Where others start and stop the broadcast: people by a page, programs by two addresses. */
export function BroadcastLinks({ id, title }: Props) {
  const { browserLink, activateLink, deactivateLink } = getBroadcastLinks(id)
  const label = t('BROADCASTS.LINKS.CODE', 'Code that opens the page on which people start it')
  return (
    <div className={wideStack}>
      <QrCode text={browserLink} label={label} />
      <p className={soft}>
        {t('BROADCASTS.LINKS.SCAN', 'Whoever scans this code can start and stop it on their phone.')}
      </p>
      <div>
        <Button category="blind" size="small" icon={Download} onClick={() => void downloadCode(browserLink, title)}>
          {t('BROADCASTS.LINKS.SAVE_CODE', 'Download the code')}
        </Button>
      </div>
      <div className={stack}>
        <div className={wrappingRow}>
          <CopyButton link={browserLink}>{t('BROADCASTS.LINKS.PAGE', 'Copy the page’s link')}</CopyButton>
          <CopyButton link={activateLink}>{t('BROADCASTS.LINKS.ACTIVATE', 'Copy address to start it')}</CopyButton>
          <CopyButton link={deactivateLink}>{t('BROADCASTS.LINKS.DEACTIVATE', 'Copy address to stop it')}</CopyButton>
        </div>
        <p className={soft}>{t('BROADCASTS.LINKS.PROGRAMS', 'Other programs send a POST to the two addresses.')}</p>
      </div>
    </div>
  )
}

const CopyButton = ({ link, children }: { link: string; children: string }) => (
  <Button category="blind" size="small" icon={Copy} onClick={() => void copyLink(link)}>
    {children}
  </Button>
)
