/** As far as we use it. */
declare module '@flowjs/flow.js' {
  export interface Flow {
    readonly files: readonly FlowFile[]
    on(event: string, handler: (...values: never[]) => unknown): void
    addFiles(files: readonly File[]): void
    upload(): void
    progress(): number
  }
  export interface FlowFile {
    readonly file: File
    readonly uniqueIdentifier: string
    readonly chunks: readonly FlowChunk[]
    progress(): number
    cancel(): void
  }
  export interface FlowChunk {
    readonly fileObj: FlowFile
    /** What the server answered. */
    message(): string
    /** Sends the chunk, for which `preprocess` has held it back. */
    preprocessFinished(): void
  }
  interface Options {
    chunkSize: number
    /** Otherwise the last chunk may be twice as long. */
    forceChunkSize: boolean
    simultaneousUploads: number
    /** Asks before each chunk whether the server has it. */
    testChunks: boolean
    successStatuses: readonly number[]
    progressCallbacksInterval: number
    singleFile: boolean
    generateUniqueIdentifier(): string
    target(): string
    headers(): Record<string, string>
    preprocess(chunk: FlowChunk): void
  }
  const FlowUploader: new (options: Options) => Flow
  export default FlowUploader
}
