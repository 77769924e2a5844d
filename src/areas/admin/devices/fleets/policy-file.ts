import { deviceRegistrationService } from '~/data/devices/registration/device-registration-service'
import type { RegistrationPolicy } from '~/data/devices/registration/registration'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { downloadBlob } from '~/platform/files/download'
import { isWebPage } from '~/platform/requests/request-service'
import { t } from '~/platform/texts/texts'

interface FileKind {
  name: string
  read(fileLocation: string): PromiseLike<Blob>
  done: () => string
  failed: () => string
}

/** Lets the server write a file for displays, and saves it on this device. Rejects when it hasn't come. */
export async function savePolicyFile(policy: RegistrationPolicy): Promise<void> {
  const { fileLocation } = await deviceRegistrationService.createPolicyFile(policy)
  if (!fileLocation) throw new Error('The server has made no file.')
  const { name, read } = kindOfPolicyFile(policy.type)
  const file = await read(fileLocation)
  await new Promise<void>((resolve, reject) => {
    downloadBlob(
      file,
      name,
      (reason) => reject(new Error(reason)),
      () => resolve(),
    )
  })
}

/** What people are told about the file, by its type. */
export const kindOfPolicyFile = (type: string): FileKind => kinds[type] ?? policyFile

const json = 'text/json;charset=utf-8'

async function readDocument(fileLocation: string): Promise<Blob> {
  const document = await deviceRegistrationService.getPolicyFile(fileLocation, 'json')
  if (!document) throw new Error('The file is empty.')
  return new Blob([JSON.stringify(document)], { type: json })
}

async function readScript(fileLocation: string): Promise<Blob> {
  const script = await deviceRegistrationService.getPolicyFile(fileLocation, 'text')
  if (typeof script !== 'string' || !script.trim() || isWebPage(script)) throw new Error('The file holds no script.')
  return new Blob([script], { type: json })
}

async function readArchive(fileLocation: string): Promise<Blob> {
  const archive = await deviceRegistrationService.getPolicyFile(fileLocation, 'blob')
  if (!(archive instanceof Blob) || archive.size === 0 || archive.type.startsWith('text/html'))
    throw new Error('The file is no archive.')
  return archive
}

const policyFile: FileKind = {
  name: 'policy.json',
  read: readDocument,
  done: () => t('DEVICES.FILES.POLICY_DONE', 'Your policy file was created successfully'),
  failed: () => t('DEVICES.FILES.POLICY_FAILED', 'Failed to create the policy file'),
}

const kinds: Readonly<Record<string, FileKind>> = {
  [RAZEnums.PolicyType.BrightSignAutoRun]: {
    name: 'autorun.zip',
    read: readArchive,
    done: () => t('DEVICES.FILES.AUTORUN_DONE', 'Your autorun file was created successfully'),
    failed: () => t('DEVICES.FILES.AUTORUN_FAILED', 'Failed to create the autorun file'),
  },
  [RAZEnums.PolicyType.CiscoCRE]: {
    name: 'macro.js',
    read: readScript,
    done: () => t('DEVICES.FILES.MACRO_DONE', 'Your macro file was created successfully'),
    failed: () => t('DEVICES.FILES.MACRO_FAILED', 'Failed to create the macro file'),
  },
  [RAZEnums.PolicyType.Synaptics]: {
    ...policyFile,
    name: 'vision_config.json',
    done: () => t('DEVICES.FILES.VISION_DONE', 'Your Vision Client Policy file was created successfully'),
  },
}
