import type { ReactNode } from 'react'

/** What a screen was opened with; an empty map when the opener gave nothing. */
export type Arguments = Readonly<Record<string, unknown>>

/** A handle to one thing that was opened: it closes that thing only, and only once. */
export interface Opened<R = unknown> {
  readonly isOpen: boolean
  /** Ends when it has closed; `undefined` when the user went back or it was replaced. */
  readonly result: Promise<R | undefined>
  close(result?: R): void
  /** Closes it as the back key would: it may refuse. */
  dismiss(): void
}

export interface PopupOptions {
  /** Whether the back key and a tap on the dimmed ground close it; asked at each try. */
  readonly mayClose?: () => boolean
}

/** The navigator as one screen sees it: everything is done in the name of that screen. */
export interface Navigator {
  push<R>(route: string, args?: Arguments): Promise<R | undefined>
  /** Exchanges this screen, and all that stands above it, for another. Ends when that is done or has failed. */
  replace(route: string, args?: Arguments): Promise<void>
  close(result?: unknown): void
  /** Asked before the back key closes this screen; `false` keeps it. */
  guard(ask: () => boolean): void
  /** Shows a dialog, sheet or overlay that vanishes with this screen. */
  show<R = unknown>(draw: (entry: Opened<R>) => ReactNode, options?: PopupOptions): Opened<R>
}
