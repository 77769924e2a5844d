import { observer } from 'mobx-react-lite'
import { type ReactNode, useEffect } from 'react'
import { DialogSkeleton } from '~/kit/overlays/dialog-loading'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import { LoadFailure } from '~/parts/screens/load-failure'
import type { Guard } from '~/platform/dialogs'
import { askToLeave } from '~/platform/router/unsaved-changes'

interface Props {
  composer: {
    state: 'loading' | 'failed' | 'writing' | 'posting'
    /** Closing it would lose something. */
    isAtRisk: boolean
    /** Reads the post that is changed. */
    begin(): void
    /** Keeps what is written on the device, until what it answers is called. */
    keep(): () => void
  }
  title: string
  guard(mayLeave: Guard | undefined): void
  /** The form, once there is something to write in. */
  children: ReactNode
}

/** What a dialog for writing posts does from its first moment on. */
export const ComposerOpening = observer(function ComposerOpening({ composer, title, guard, children }: Props) {
  const { state, isAtRisk } = composer
  useEffect(() => composer.begin(), [composer])
  useEffect(() => composer.keep(), [composer])
  useEffect(() => {
    guard(isAtRisk ? askToLeave : undefined)
  }, [isAtRisk, guard])

  if (state === 'loading') return <DialogSkeleton />
  if (state !== 'failed') return children
  return (
    <>
      <ModalHeader>{title}</ModalHeader>
      <ModalBody>
        <LoadFailure onTryAgain={() => composer.begin()} />
      </ModalBody>
    </>
  )
})
