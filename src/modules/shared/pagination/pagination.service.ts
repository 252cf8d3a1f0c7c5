/*
 * Keeps a pager's chosen page and, for long lists, two groups of pages with their offsets. Setting
 * the count returns to page 0 without a message; choosing a page within range refolds the groups
 * first and then sends the index as text.
 */
import { Injectable } from '@angular/core';
import { Helper } from '../helpers/helper';
import { MessageBaseService } from '../services/helpers/message-base.service';

/** A pager that tells the chosen page, counted from 0, to whoever listens. */
@Injectable({ providedIn: 'root' })
export class PaginationService extends MessageBaseService<string> {
  /** More pages than this are folded into two groups. */
  readonly MAX_PAGES = 6;

  currentPage = 0;
  totalPages = 0;
  pages: number[] = [];
  /** To be shown added to the group's offset. */
  pagesLeft: number[] = [];
  pagesRight: number[] = [];
  leftOffset = 0;
  rightOffset = 0;

  setPages(count: number): void {
    this.currentPage = 0;
    this.totalPages = Math.ceil(count);
    this.pages = Helper.createfilledArray(this.totalPages);
    this.updateGroups();
  }

  setPage(index: number): void {
    if (index < 0 || index > this.totalPages - 1) {
      return;
    }
    this.currentPage = index;
    this.updateGroups();
    this.sendMessage(String(index));
  }

  private updateGroups(): void {
    if (this.totalPages <= this.MAX_PAGES) {
      return;
    }
    const group = Helper.createfilledArray(this.MAX_PAGES - 1);
    const groupStart = this.currentPage - this.MAX_PAGES / 2;
    if (this.currentPage > this.totalPages / 2) {
      this.pagesLeft = [0];
      this.leftOffset = 0;
      this.pagesRight = group;
      // The cap keeps the group from running past the end: page 19 of 20 gives min(16, 15) = 15,
      // so the five entries stand for 15 to 19.
      this.rightOffset = Math.min(groupStart, this.totalPages - this.MAX_PAGES + 1);
    } else {
      this.pagesLeft = group;
      // Near the start the difference is negative: page 1 gives max(-2, 0) = 0.
      this.leftOffset = Math.max(groupStart, 0);
      this.pagesRight = [0];
      this.rightOffset = this.totalPages - 1;
    }
  }
}
