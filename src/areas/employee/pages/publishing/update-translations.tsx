import { useState } from 'react'
import type { ArticlePost } from '~/data/pages/article-posts'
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
import { findVariations } from '../languages/use-variations'
import { toSyncItems } from '../languages/variation-jobs'

interface Props {
  outdated: readonly Variation[]
  isOpen: boolean
  onClose(): void
}

const { SyncStatus, SyncSource } = ArticleEnums

/** Those that no longer say the same as the first one, unless people don't want to hear of it. */
export function findOutdated(post: ArticlePost): Variation[] {
  const variations = findVariations(post)
  if (!variations || postSync.checkPostSyncDisabled(post, variations)) return []
  const { items, primaryVariation: first } = variations
  return items.filter(({ id, syncStatus }) => id !== first?.id && syncStatus === SyncStatus.OutOfSync)
}

/** Offers to translate them again. */
export const UpdateTranslations = ({ isOpen, ...choice }: Props) => (
  <Modal show={isOpen} onClose={choice.onClose} size="small" showCloseButton={false}>
    <Choice {...choice} />
  </Modal>
)

function Choice({ outdated, onClose }: Omit<Props, 'isOpen'>) {
  const editing = useEditing()
  const { languages } = editing
  const [unwanted, setUnwanted] = useState(() => outdated.filter(isCorrected).map(({ id }) => id))
  const wanted = outdated.filter(({ id }) => !unwanted.includes(id))
  const decline = () => {
    if (languages.variations) postSync.disablePostSync(editing, languages.variations)
    onClose()
  }
  const update = async () => {
    if (!(await languages.syncVariations(toSyncItems(wanted)))) return
    onClose()
    const [one, ...others] = wanted
    if (one && others.length === 0) editing.show({ language: one.languageKey })
  }
  return (
    <>
      <ModalHeader>{t('TRANSLATIONS.EDITOR.UPDATE.TITLE', 'Update the other languages?')}</ModalHeader>
      <ModalBody className={wideStack}>
        <p>{t('TRANSLATIONS.EDITOR.UPDATE.TEXT', 'They still say what was here before.')}</p>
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
