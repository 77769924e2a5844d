import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { Variation } from '~/data/pages/page'
import { Button } from '~/kit/buttons/button'
import { Checkbox } from '~/kit/fields/checkbox'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { Modal } from '~/kit/overlays/modal'
import { wideStack } from '~/kit/styles/arranging.css'
import { ArticleEnums } from '~/platform/enums/article-enums'
import { t } from '~/platform/texts/texts'
import { useEditing } from '../editor/editing'
import { nameLanguage } from '~/platform/texts/languages-helper'
import { postSync } from '../languages/post-sync'
import { toSyncItems } from '../languages/variation-jobs'

interface Props {
  /** Somebody has published. */
  isDue: boolean
  onClose(): void
}

const { SyncStatus, SyncSource } = ArticleEnums

/** Offers to translate again what no longer says the same as the first language. */
export const UpdateTranslations = observer(function UpdateTranslations({ isDue, onClose }: Props) {
  const editing = useEditing()
  const { languages, isFirst } = editing
  const { variations } = languages
  const outdated =
    variations?.items.filter(
      (one) => !isFirst(one) && one.syncStatus === SyncStatus.OutOfSync && !languages.findRunningArticleJob(one),
    ) ?? []
  const isWanted = outdated.length > 0 && !postSync.checkPostSyncDisabled(editing, variations)
  return (
    <Modal show={isDue && isWanted} onClose={onClose} size="small" showCloseButton={false}>
      <Choice key={outdated.length} outdated={outdated} onClose={onClose} />
    </Modal>
  )
})

function Choice({ outdated, onClose }: { outdated: readonly Variation[]; onClose(): void }) {
  const editing = useEditing()
  const { languages } = editing
  const [unwanted, setUnwanted] = useState(() => outdated.filter(isCorrected).map(({ id }) => id))
  const wanted = outdated.filter(({ id }) => !unwanted.includes(id))
  const decline = () => {
    if (languages.variations) postSync.disablePostSync(editing, languages.variations)
    onClose()
  }
  const update = async () => {
    if (await languages.syncVariations(toSyncItems(wanted))) onClose()
  }
  return (
    <>
      <ModalHeader>{t('TRANSLATIONS.EDITOR.UPDATE.TITLE', 'Update the other languages?')}</ModalHeader>
      <ModalBody className={wideStack}>
        <p>{t('TRANSLATIONS.EDITOR.UPDATE.TEXT', 'They still say what stood here before.')}</p>
        {outdated.map((variation) => (
          <Checkbox
            key={variation.id}
            label={nameLanguage(variation.languageKey)}
            hint={
              isCorrected(variation) &&
              t('TRANSLATIONS.EDITOR.UPDATE.CORRECTED', 'A colleague has corrected it. That would go.')
            }
            checked={!unwanted.includes(variation.id)}
            onChange={(isOn) =>
              setUnwanted(isOn ? unwanted.filter((id) => id !== variation.id) : [...unwanted, variation.id])
            }
          />
        ))}
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={decline}>
          {t('COMMON.ACTIONS.NOT_NOW', 'Not now')}
        </Button>
        <Button
          disabled={wanted.length === 0}
          loading={languages.isRequestingVariationSync}
          onClick={() => void update()}
        >
          {t('COMMON.ACTIONS.UPDATE', 'Update')}
        </Button>
      </ModalFooter>
    </>
  )
}

const isCorrected = ({ syncDetail }: Variation) => syncDetail?.syncSource === SyncSource.User
