import { observable, runInAction } from 'mobx'
import { insist } from '~/data/uploads/bad-line'
import { ReportEnums } from '~/platform/enums/report-enums'
import { downloadBlob } from '~/platform/files/download'
import { notificationPaneService } from '~/platform/panes'
import { change } from '~/platform/records'
import { askPatiently } from '~/platform/requests/ask-patiently'
import { fetchInTime } from '~/platform/requests/fetch-in-time'
import { guardPage } from '~/platform/router/unsaved-changes'
import { isAllowedAddress } from '~/platform/texts/addresses'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import type { ReportJob } from './report'
import { reportingApiService } from './reporting-api-service'

const { Completed, Pending, Processing } = ReportEnums.ReportJobStatus

/** A workbook on its way to the device. */
export interface ReportFile {
  readonly id: string
  readonly name: string
  status: 'Processing' | 'Saved' | 'Failed'
}

interface Work {
  /** Asks the server for the file. */
  begin: () => PromiseLike<Pick<ReportJob, 'id'>>
  /** The server makes it already. */
  jobId?: string
  /** Where the finished file lies. */
  address?: string
  stop?: () => void
}

const files = observable.array<ReportFile>()
const works = new WeakMap<ReportFile, Work>()

guardPage(() => files.some(({ status }) => status === 'Processing'))

/** The workbooks that people have asked for. They arrive wherever people go meanwhile, and a line that breaks only delays them. */
export const reportFiles = {
  files: files as readonly ReportFile[],

  make(name: string, begin: Work['begin']): void {
    runInAction(() => files.push({ id: crypto.randomUUID(), name, status: 'Processing' }))
    const file = files.at(-1)
    if (!file) return
    works.set(file, { begin })
    notificationPaneService.addPane({ id: paneId, component: 'reportFilesPane', model: reportFiles })
    void fetchReport(file)
  },

  /** Goes on where it has stopped. */
  tryAgain(file: ReportFile): void {
    change(file, { status: 'Processing' })
    void fetchReport(file)
  },

  cancel(file: ReportFile): void {
    works.get(file)?.stop?.()
    works.delete(file)
    runInAction(() => files.remove(file))
    if (files.length === 0) notificationPaneService.removePane(paneId)
  },

  /** Gives up whatever hasn't arrived yet. */
  close: (): void => files.slice().forEach(reportFiles.cancel),
}

const paneId = 'report-files'

/** Makes a saved report, and saves its workbook on the device. */
export const generateAndDownloadReport = (reportId: string, title: string): void =>
  reportFiles.make(title, () => reportingApiService.generateReport(reportId))

/** What somebody has cancelled has no work any more. */
async function fetchReport(file: ReportFile): Promise<void> {
  const work = works.get(file)
  if (!work) return
  try {
    work.jobId ??= (await insist(work.begin, mostTries)).id
    if (!works.has(file)) return
    work.address ??= await waitFor(work.jobId, work)
    const workbook = await insistOnFile(work.address)
    if (!works.has(file)) return
    await save(workbook, file.name)
    change(file, { status: 'Saved' })
  } catch {
    if (!works.has(file)) return
    // Its link may have ended: then only a new one helps.
    if (work.address) Object.assign(work, { jobId: undefined, address: undefined })
    change(file, { status: 'Failed' })
    notificationHelper.showError(t('REPORTS.ERRORS.GENERATE', 'Error generating the report. Please try again.'))
  }
}

const mostTries = 10

/** Rejects when the server gives up. The next try then begins anew. */
const waitFor = (jobId: string, work: Work): Promise<string> =>
  new Promise((resolve, reject) => {
    work.stop = askPatiently({
      ask: () => reportingApiService.getReportJob(jobId).map((job) => ({ ...job, status: readStatus(job) })),
      onNews({ status, result }) {
        if (status === 'InProgress') return
        if (status === Completed && result && isAllowedAddress(result, 'frame')) return resolve(result)
        work.jobId = undefined
        reject(new Error('There is no file.'))
      },
      onLost: () => reject(new Error('Nobody knows how far it is.')),
    })
  })

const readStatus = ({ status }: ReportJob) => (status === Pending || status === Processing ? 'InProgress' : status)

/** It lies elsewhere, where our login is nobody's business. */
async function insistOnFile(address: string, tries = 0): Promise<Blob> {
  try {
    const answer = await fetchInTime(address, { credentials: 'omit' })
    if (!answer.ok) throw new Error(`The file answers ${answer.status}.`)
    return await answer.blob()
  } catch (failure) {
    if (tries >= mostFileTries) throw failure
    await new Promise((resolve) => setTimeout(resolve, 1000 * 2 ** tries))
    return insistOnFile(address, tries + 1)
  }
}

const mostFileTries = 4

const save = (workbook: Blob, name: string): Promise<unknown> =>
  new Promise((resolve, reject) =>
    downloadBlob(workbook, `${sanitizeReportFilename(name)}.xlsx`, (message) => reject(new Error(message)), resolve),
  )

/** A name that every device takes. */
export const sanitizeReportFilename = (name = ''): string =>
  name
    .replaceAll(/[^A-Za-z\d]/g, '')
    .replace(/^\d+/, '')
    .slice(0, 31) || 'Report'
