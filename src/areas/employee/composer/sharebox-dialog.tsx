import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { ShareboxType } from '~/data/posts/sharebox'
import { FoldingSection } from '~/kit/layout/folding-section'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { Tab, TabList, TabPanel, Tabs } from '~/kit/navigation/tabs'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import { mediaQueries } from '~/kit/styles/tokens'
import { ComposerOpening } from '~/parts/posts/writing/composer-opening'
import { PlacedScreen } from '~/parts/screens/placed-screen'
import type { DialogProps } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'
import { ChannelDropdown } from './channel-dropdown'
import { ShareboxSettingsSection } from './settings/settings-section'
import { ShareboxProvider } from './sharebox-context'
import * as styles from './sharebox-dialog.css'
import { ShareboxFooter } from './sharebox-footer'
import { createSharebox, type Sharebox } from './sharebox-store'
import { TypeForm } from './type-form'

/** To write something for others, or to change it: a post, a question, a poll, an event or a praise. */
export default function ShareboxDialog(properties: DialogProps<'shareboxModal'>) {
  return <PlacedScreen Screen={Composer} properties={properties} />
}

const Composer = observer(function Composer({ resolve, close, dismiss, guard }: DialogProps<'shareboxModal'>) {
  const [sharebox] = useState(() => createSharebox(resolve.model))
  const discard = () => {
    sharebox.finish()
    guard(undefined)
    void dismiss('cancel')
  }
  const send = async () => {
    const saved = await sharebox.send()
    if (saved) close(saved)
  }
  return (
    <ComposerOpening composer={sharebox} title={nameDialog(sharebox)} guard={guard}>
      <ShareboxFrame sharebox={sharebox} onDiscard={discard} onPostClick={() => void send()} />
    </ComposerOpening>
  )
})

interface FrameProps {
  sharebox: Sharebox
  onDiscard(): void
  onPostClick(): void
}

const ShareboxFrame = observer(function ShareboxFrame({ sharebox, onDiscard, onPostClick }: FrameProps) {
  const { type, types, isEdit } = sharebox
  const [toolbarPlace, setToolbarPlace] = useState<HTMLElement | null>(null)
  const [helpPlace, setHelpPlace] = useState<HTMLElement | null>(null)
  const isDesk = useMediaQuery(mediaQueries.tabletPortrait)
  const isWide = useMediaQuery(mediaQueries.tabletLandscape)
  const hasTabs = !isEdit && types.length > 1
  return (
    <ShareboxProvider value={{ sharebox, toolbarPlace, helpPlace }}>
      <Tabs index={Math.max(types.indexOf(type), 0)} onChange={(index) => sharebox.changeType(types[index] ?? type)}>
        <ModalHeader>{nameDialog(sharebox)}</ModalHeader>
        {hasTabs && (
          <div className={styles.types}>
            <TabList aria-label={t('EMPLOYEEAPP.SHAREBOX.LABELS.TYPES', 'What you want to write')}>
              {types.map((one) => (
                <Tab key={one}>{typeNames[one]()}</Tab>
              ))}
            </TabList>
          </div>
        )}
        <ModalBody className={styles.body}>
          <TabPanel className={styles.paper} {...(!hasTabs && { role: undefined, 'aria-labelledby': undefined })}>
            <ChannelDropdown />
            <TypeForm key={type} toolbar={isDesk && <div ref={setToolbarPlace} className={styles.toolbar} />} />
          </TabPanel>
          <div className={styles.side}>
            <div ref={setHelpPlace} className={styles.help} />
            {isWide ? (
              <ShareboxSettingsSection onDiscard={onDiscard} />
            ) : (
              <FoldingSection title={t('EMPLOYEEAPP.SHAREBOX.LABELS.SETTINGS', 'More settings')}>
                <ShareboxSettingsSection onDiscard={onDiscard} />
              </FoldingSection>
            )}
          </div>
        </ModalBody>
        <ShareboxFooter
          toolbar={!isDesk && <div ref={setToolbarPlace} className={styles.footerToolbar} />}
          onPostClick={onPostClick}
        />
      </Tabs>
    </ShareboxProvider>
  )
})

const typeNames: Record<ShareboxType, () => string> = {
  post: () => t('EMPLOYEEAPP.SHAREBOX.TYPES.POST', 'Post'),
  question: () => t('EMPLOYEEAPP.SHAREBOX.TYPES.QUESTION', 'Question'),
  poll: () => t('EMPLOYEEAPP.SHAREBOX.TYPES.POLL', 'Poll'),
  event: () => t('EMPLOYEEAPP.SHAREBOX.TYPES.EVENT', 'Event'),
  praise: () => t('EMPLOYEEAPP.SHAREBOX.TYPES.PRAISE', 'Praise'),
}

const nameDialog = ({ isEdit, type }: Sharebox): string => (isEdit ? editTitles : newTitles)[type]()

const newTitles: Record<ShareboxType, () => string> = {
  post: () => t('EMPLOYEEAPP.POSTS.LABELS.NEW_POST', 'New post'),
  question: () => t('EMPLOYEEAPP.SHAREBOX.LABELS.NEW_QUESTION', 'New question'),
  poll: () => t('EMPLOYEEAPP.SHAREBOX.LABELS.NEW_POLL', 'New poll'),
  event: () => t('EMPLOYEEAPP.POSTS.LABELS.NEW_EVENT', 'New event'),
  praise: () => t('EMPLOYEEAPP.SHAREBOX.LABELS.NEW_PRAISE', 'New praise'),
}

const editTitles: Record<ShareboxType, () => string> = {
  post: () => t('EMPLOYEEAPP.POSTS.LABELS.EDIT_POST', 'Change the post'),
  question: () => t('EMPLOYEEAPP.SHAREBOX.LABELS.EDIT_QUESTION', 'Change the question'),
  poll: () => t('EMPLOYEEAPP.SHAREBOX.LABELS.EDIT_POLL', 'Change the poll'),
  event: () => t('EMPLOYEEAPP.POSTS.LABELS.EDIT_EVENT', 'Change the event'),
  praise: () => t('EMPLOYEEAPP.SHAREBOX.LABELS.EDIT_PRAISE', 'Change the praise'),
}
