import { useState } from 'react'
import { repair } from '~/data/publishing/sync-check'
import { Button } from '~/kit/buttons/button'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { wideStack } from '~/kit/styles/arranging.css'
import { bold } from '~/kit/styles/text.css'
import type { DialogProps } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'

/** Names where the directory is out of step with what people have chosen, and mends it. */
export default function RebuildDialog({ resolve, close, dismiss }: DialogProps<'razPublishingRebuildTargets'>) {
  const { source, differences } = resolve.model
  const [isRepairing, setIsRepairing] = useState(false)
  const mend = async () => {
    setIsRepairing(true)
    close(await repair(source).catch(() => false))
  }
  return (
    <>
      <ModalHeader>{t('PUBLISHING.REPAIR.TITLE', 'Some displays are out of step')}</ModalHeader>
      <ModalBody className={wideStack}>
        <p>
          {t(
            'PUBLISHING.REPAIR.TEXT',
            'The displays that were chosen for “{{name}}” aren’t quite those that it reaches. Repairing changes nothing that you have chosen.',
            { name: source.sourceObj.name },
          )}
        </p>
        <Names title={t('PUBLISHING.REPAIR.MISSING', 'Chosen, but not reached')} names={differences.missing} />
        <Names title={t('PUBLISHING.REPAIR.SURPLUS', 'Reached, but not chosen')} names={differences.surplus} />
      </ModalBody>
      <ModalFooter>
        <Button category="blind" disabled={isRepairing} onClick={() => dismiss('cancel')}>
          {t('COMMON.ACTIONS.NOT_NOW', 'Not now')}
        </Button>
        <Button loading={isRepairing} onClick={() => void mend()}>
          {t('PUBLISHING.REPAIR.ACTION', 'Repair')}
        </Button>
      </ModalFooter>
    </>
  )
}

const Names = ({ title, names }: { title: string; names: string[] }) =>
  names.length > 0 && (
    <div>
      <p className={bold}>{title}</p>
      <ul>
        {names.map((name, index) => (
          <li key={index}>
            <bdi>{name}</bdi>
          </li>
        ))}
      </ul>
    </div>
  )
