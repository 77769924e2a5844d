/*
 * Draws the first step of the editor, in which people say what a broadcast contains and how urgent
 * it is. The fields write straight into the session's `edit`, which the observers here watch, so a
 * change redraws them without state of their own. Whether files are still on their way goes into
 * the editor's `state`, where it holds back the other steps. Files pass through `useFilledIn`,
 * which may also write the title and the message.
 */
import { observer } from 'mobx-react-lite'
import { Button } from '~/kit/buttons/button'
import { Input } from '~/kit/fields/input'
import { RadioGroup } from '~/kit/fields/radio-group'
import { HtmlField } from '~/kit/rich-text/html-field'
import { stack } from '~/kit/styles/arranging.css'
import { soft } from '~/kit/styles/text.css'
import { MediaChooser } from '~/parts/uploads/media-chooser'
import { BroadcastEnums } from '~/platform/enums/broadcast-enums'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import type { BroadcastEditor } from '../broadcast-editor'
import { isMessage } from '../session-mapper'
import { EditBroadcastSelectChannel } from './edit-broadcast-select-channel'
import { useFilledIn } from './filled-in'

const { Channel, Media, Text } = BroadcastEnums.ContentType
const { Critical, Standard } = BroadcastEnums.Priority

/** As many as a display shows before people have gone by. */
const mostFiles = 10
/**
 * `useFilledIn` cuts a title taken from a file name at the same 100 characters; change both
 * together.
 */
const longestTitle = 100

/** What a broadcast says: a title, with a text, with files, or with what a channel shows. */
export const EditBroadcastEdit = observer(function EditBroadcastEdit({ editor }: { editor: BroadcastEditor }) {
  const { edit } = editor.session
  // Called here and not beside the chooser, so that it still remembers what it filled in after
  // people switch to another type and back. It stores the files in `edit` itself, so the chooser's
  // `onChange` needs nothing more.
  const takeFiles = useFilledIn(edit)
  // Switching the type hides fields but empties none: chosen files are still there when people
  // return. The type is locked while files are processed, since the chooser has to stay on the
  // page to report that they are done. Markup without a real message is stored as an empty string,
  // so a field that looks empty also compares as empty.
  return (
    <>
      <RadioGroup
        label={t('BROADCASTS.CONTENT.TYPE', 'What do you send?')}
        options={[
          { value: Text, label: t('BROADCASTS.CONTENT.TEXT', 'A text') },
          { value: Media, label: t('BROADCASTS.CONTENT.MEDIA', 'Pictures, videos or cards') },
          { value: Channel, label: t('BROADCASTS.CONTENT.CHANNEL', 'A channel') },
        ]}
        value={edit.contentType}
        onChange={(contentType) => change(edit, { contentType })}
        disabled={editor.state.isProcessing}
      />
      {edit.contentType === Media && (
        <MediaChooser
          label={t('BROADCASTS.CONTENT.FILES', 'Files')}
          labelRequired
          maxFiles={mostFiles}
          fileTypes={['image', 'video', 'card']}
          value={edit.contents}
          onChange={takeFiles}
          onProcessing={(isProcessing) => change(editor.state, { isProcessing })}
        />
      )}
      {edit.contentType === Channel && (
        <EditBroadcastSelectChannel
          channel={edit.channel}
          networkId={editor.location.id}
          onChange={({ value }) => change(edit, { channel: value })}
        />
      )}
      <Input
        label={t('BROADCASTS.CONTENT.TITLE', 'Title')}
        labelRequired
        autoFocus={!editor.record && !edit.title}
        charCount={longestTitle}
        value={edit.title}
        onChange={({ target }) => change(edit, { title: target.value })}
      />
      <HtmlField
        label={t('BROADCASTS.CONTENT.MESSAGE', 'Message')}
        labelRequired={edit.contentType === Text}
        value={{ html: edit.message, text: '' }}
        onChange={({ html }) => change(edit, { message: isMessage(html) ? html : '' })}
      />
      <PriorityField editor={editor} />
    </>
  )
})

/** Who may not send critical ones sees what a stored one is, and it stays. */
const PriorityField = observer(function PriorityField({ editor }: { editor: BroadcastEditor }) {
  const { edit } = editor.session
  const { permissions } = editor.state
  // False as well when the permissions are unknown, so unclear rights never offer the choice.
  const mayBeCritical = editor.mayDo(BroadcastEnums.UserPermissionType.CanCreateCriticalBroadcast)
  const label = t('BROADCASTS.CONTENT.PRIORITY', 'Priority')
  // Keyed by the priority's value, so the same names serve the options and the plain text below.
  const names = {
    [Critical]: t('BROADCASTS.CONTENT.CRITICAL', 'Critical'),
    [Standard]: t('BROADCASTS.CONTENT.STANDARD', 'Standard'),
  }
  if (mayBeCritical) {
    return (
      <RadioGroup
        label={label}
        options={[
          {
            value: Critical,
            label: names[Critical],
            hint: t(
              'BROADCASTS.CONTENT.CRITICAL_HINT',
              'A critical broadcast will take precedence of all other broadcasts when activated.',
            ),
          },
          { value: Standard, label: names[Standard] },
        ]}
        value={edit.priority}
        onChange={(priority) => change(edit, { priority })}
      />
    )
  }
  // Without the right, the priority is text and nothing here can change it. Undefined permissions
  // mean that reading them failed, and then people can try again; an empty list is an answer, and
  // shows no such offer. If the second try succeeds, the new permissions in `state` redraw this,
  // with the choice if they allow it.
  return (
    <div className={stack}>
      <p>
        {label}: <b>{names[edit.priority]}</b>
      </p>
      {permissions === undefined && (
        <p className={soft} role="status">
          {t('BROADCASTS.CONTENT.RIGHTS_UNKNOWN', 'We couldn’t find out whether you may send critical broadcasts.')}{' '}
          <Button category="link" size="small" onClick={() => void editor.readPermissionsAgain()}>
            {t('COMMON.ACTIONS.TRY_AGAIN', 'Try again')}
          </Button>
        </p>
      )}
    </div>
  )
})
