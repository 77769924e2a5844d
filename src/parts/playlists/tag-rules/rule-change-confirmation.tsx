import { playlistService } from '~/data/playlists/playlist-service'
import type { TemplateUse } from '~/data/playlists/tag-rule-client'
import { Button } from '~/kit/buttons/button'
import { Skeleton } from '~/kit/feedback/skeleton'
import { useLoaded } from '~/kit/layout/use-loaded'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { wideStack } from '~/kit/styles/arranging.css'
import { soft, text } from '~/kit/styles/text.css'
import { type DialogProps, modalService } from '~/platform/dialogs'
import { allTasks } from '~/platform/requests/task'
import { t } from '~/platform/texts/texts'
import { LoadFailure } from '../../screens/load-failure'
import * as styles from './tag-rules.css'

/** Names what plays by saved rules before they change for all of it, or go. */
export default function RuleChangeConfirmation({
  resolve,
  close,
  dismiss,
}: DialogProps<'razTagRuleTemplateConfirmation'>) {
  const { model, isDelete = false } = resolve
  const uses = useLoaded(() => readUses(model.id))

  const saveAsNew = async () => {
    const name = await modalService.ask({ component: 'razTagRuleNameModal', size: 'sm', resolve: { model: {} } })
    if (name) close({ name })
  }
  return (
    <>
      <ModalHeader>
        {isDelete
          ? t('TAG_RULES.LABELS.DELETE', 'Delete “{{name}}”?', { name: model.name })
          : t('TAG_RULES.LABELS.CHANGE', 'Change “{{name}}”?', { name: model.name })}
      </ModalHeader>
      <ModalBody className={wideStack}>
        {uses.hasFailed && <LoadFailure onTryAgain={uses.reload} />}
        {!uses.hasFailed && !uses.result && <Skeleton height={88} />}
        {uses.result && <Uses {...uses.result} isDelete={isDelete} />}
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={() => dismiss('cancel')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        {isDelete ? (
          <Button category="destructive" disabled={!uses.result} onClick={() => close('saveAll')}>
            {t('COMMON.ACTIONS.DELETE', 'Delete')}
          </Button>
        ) : (
          <>
            <Button category="secondary" onClick={() => void saveAsNew()}>
              {t('TAG_RULES.ACTIONS.SAVE_AS_NEW', 'Save as new')}
            </Button>
            <Button disabled={!uses.result} onClick={() => close('saveAll')}>
              {t('TAG_RULES.ACTIONS.CHANGE_EVERYWHERE', 'Change it everywhere')}
            </Button>
          </>
        )}
      </ModalFooter>
    </>
  )
}

const mostNamed = 20

function readUses(templateId: string) {
  const first = { start: 0, limit: mostNamed }
  return allTasks([
    playlistService.getTagRuleTemplatePlaylistItems(templateId, first),
    playlistService.getTagRuleTemplateSources(templateId, first),
  ]).map(([items, folders]) => ({
    named: [...items.items, ...folders.items],
    size: items.size + folders.size,
  }))
}

function Uses({ named, size, isDelete }: { named: TemplateUse[]; size: number; isDelete: boolean }) {
  if (size === 0) return <p>{t('TAG_RULES.LABELS.UNUSED', 'Nothing plays by these rules at the moment.')}</p>
  const remaining = size - named.length
  return (
    <>
      <p>
        {isDelete
          ? t('TAG_RULES.LABELS.FREED', 'All of this will then play on every display:')
          : t('TAG_RULES.LABELS.USED_BY', 'All of this plays by these rules:')}
      </p>
      <ul className={styles.uses}>
        {named.map(({ id, name, channelName }) => (
          <li key={id}>
            <b>{name}</b> <span className={soft}>{channelName}</span>
          </li>
        ))}
      </ul>
      {remaining > 0 && (
        <p className={`${text.bodySm} ${soft}`}>
          {t('TAG_RULES.LABELS.MORE_USES', 'And {{number}} more', { number: remaining })}
        </p>
      )}
    </>
  )
}
