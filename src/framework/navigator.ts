import type { ReactNode } from 'react'

/** What a screen was opened with, as it reads it: a menu of the server opens screens without anything. */
export type Arguments = Readonly<Record<string, unknown>>

/** The screens by name, each with what its openers give it. The app adds its own. */
// biome-ignore lint/suspicious/noEmptyInterface: the app fills it
export interface Routes {}

export type Route = keyof Routes
type ArgumentsFor<R extends Route> = NoArguments extends Routes[R] ? [args?: Routes[R]] : [args: Routes[R]]
export type NoArguments = Readonly<Record<string, never>>

/** The screens that can be opened by their name alone. */
export type PlainRoute = { [R in Route]: NoArguments extends Routes[R] ? R : never }[Route]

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
  push<R extends Route>(route: R, ...args: ArgumentsFor<R>): Promise<unknown>
  /** Exchanges this screen, and all that stands above it, for another. Ends when that is done or has failed. */
  replace<R extends Route>(route: R, ...args: ArgumentsFor<R>): Promise<void>
  close(result?: unknown): void
  /** Whether closing this screen leaves the app. */
  readonly isLast: boolean
  /** Nothing stands over this screen. */
  readonly isOnTop: boolean
  /** Asked before the back key closes this screen; `false` keeps it. Unless told so, its own arrow or cross does not ask. */
  guard(ask: (() => boolean) | undefined, everyWay?: 'every way'): void
  /** What its arrow or cross does. */
  leave(): void
  /** Shows a dialog, sheet or overlay that vanishes with this screen. */
  show<R = unknown>(draw: (entry: Opened<R>) => ReactNode, options?: PopupOptions): Opened<R>
}
