import { useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { widerStack } from '~/kit/styles/arranging.css'
import { cssColorOf, storedColorOf } from '~/kit/styles/color'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { RazColorPicker } from './color-picker'
import type { OfferedIcon } from './icon-choice'
import { RazIconPicker } from './icon-picker'

interface Look {
  /** As servers store it. */
  color?: string
  icon: OfferedIcon
}

interface Props {
  title: string
  label: string
  icons: readonly OfferedIcon[]
  /** Banners. */
  areWide?: boolean
  look: Look
  /** The dialog stays while it fails. */
  onSave(look: Look): PromiseLike<unknown> | undefined
  close(): void
  dismiss(): void
}

/** Chooses a colour and a picture. */
export function IconDialog({ title, label, icons, areWide, look, onSave, close, dismiss }: Props) {
  const [color, setColor] = useState(look.color ? cssColorOf(look.color) : '')
  const [icon, setIcon] = useState(look.icon)
  const [isSaving, setIsSaving] = useState(false)
  const save = async () => {
    setIsSaving(true)
    try {
      await onSave({ color: color && storedColorOf(color), icon })
      close()
    } catch {
      setIsSaving(false)
      notificationHelper.showError()
    }
  }
  return (
    <>
      <ModalHeader>{title}</ModalHeader>
      <ModalBody className={widerStack}>
        <RazColorPicker selectedColor={color} onChange={(choice) => setColor(choice.color)} />
        <RazIconPicker
          label={label}
          icons={icons}
          areWide={areWide}
          selectedIcon={icon}
          selectedColor={color}
          onChange={setIcon}
        />
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={dismiss}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button loading={isSaving} onClick={() => void save()}>
          {t('COMMON.ACTIONS.APPLY', 'Apply')}
        </Button>
      </ModalFooter>
    </>
  )
}
