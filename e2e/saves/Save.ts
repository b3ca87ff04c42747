import type { Locator, Request } from '@playwright/test';

import type { TestPhone } from '../../sandbox/testing';
import { expect, type Page } from '../app';

/**
 * Whatever becomes of the request, the screen ends up with what the platform holds, as a reload shows it. A new area
 * joins with one entry for each request that saves something.
 */
export interface Save {
  request: RegExp;
  /** From the home tab to the screen, until it has loaded. */
  open: (page: Page) => Promise<unknown>;
  /** Makes the next save; `turn` counts them. */
  act: (page: Page, turn: number) => Promise<unknown>;
  /** Of these there is one more, or one less, after each save; or the number itself, where the screen says it. */
  counted: (page: Page) => Locator | Promise<number>;
  change: 1 | -1;
  /** The change shows only once it is saved. */
  waits?: boolean;
  /**
   * A colleague changes the same record before the app can look for a save whose answer got lost. Gives how many more are
   * counted by it.
   */
  meanwhile?: (colleague: TestPhone, sent: Request) => Promise<number>;
  facility?: string;
  /** Where the screen has another way out than the arrow back. */
  close?: (page: Page) => Promise<unknown>;
}

export const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).first();

/** The way of the keyboard, which needs no swipe. */
export const remove = (page: Page, name: RegExp) => button(page, name).press('Enter');

export const openTicks = (page: Page, name = /^Done: (Induction|Training programme|Measurement)/) =>
  page.getByRole('checkbox', { name, checked: false });

export const openHome = (page: Page) => expect(openTicks(page).first()).toBeVisible();

export const members = (page: Page) => page.getByRole('button', { name: /^Delete: / });

export const switchedOn = (page: Page) => page.getByRole('switch', { checked: true });
