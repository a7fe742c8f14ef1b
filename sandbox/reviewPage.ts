/*
 * Builds the page of one review from the record and the indicators that findReview returns. The
 * helpers for names and for texts give back an empty or false value when there is nothing to tell,
 * and the html template then writes neither heading nor body. An indicator always shows its total,
 * but its members only if the record's display_detail is 'Y'. A member's replace_value goes before
 * its value.
 */
import {html} from 'hono/html';
import type {ReviewItem} from '../src/core/api/performance';
import type {findReview} from './answers/performance';
import {page} from './page';

/**
 * A person without content is shown by name alone, without the colon.
 */
const people = (title: string, items: ReviewItem[]) =>
  items.length > 0 &&
  html`<h2>${title}</h2>
    ${items.map(({name, content}) => html`<p><strong>${name}</strong>${content && `：${content}`}</p>`)}`;

const words = (title: string, text: string) =>
  text &&
  html`<h2>${title}</h2>
    <p>${text}</p>`;

/** A leader's review of a department's report, with the figures that it speaks of. */
export const reviewPage = ({name, date, record, indicators}: NonNullable<ReturnType<typeof findReview>>) =>
  page(
    '点评详情',
    html`<h1>${name}</h1>
      <p class="soft">${date}</p>
      ${words('点评概述', record.overview)} ${people('表扬', record.praise)} ${people('提醒', record.remind)}
      ${words('下步部署', record.deployment)}
      ${indicators.map(
        ({name: indicator, unit_name, value, data = []}) => html`<h2>${indicator}</h2>
          <dl>
            <div><dt>合计</dt><dd>${value ?? '--'}${unit_name}</dd></div>
            ${
              record.display_detail === 'Y' &&
              data.map(
                (member) =>
                  html`<div><dt>${member.name}</dt><dd>${member.replace_value ?? member.value ?? '未报送'}</dd></div>`,
              )
            }
          </dl>`,
      )}`,
  );
