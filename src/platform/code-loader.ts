/** What imports a piece of the client. It keeps what has come: browsers take their time to hand that out again. */
export interface CodeLoader<Code> {
  (): Promise<Code>
  loaded?: Code
}

export const loadCode = async <Code>(load: CodeLoader<Code>): Promise<Code> => (load.loaded ??= await load())
