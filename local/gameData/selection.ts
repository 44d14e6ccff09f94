import { isRecord } from '../core/received';

interface Fields {
  [name: string]: Fields;
}

const TEXTS = /"(?:[^"\\]|\\.)*"/g;
const ROOT_FIELD = /^[^)]*\)\s*\{/;

/** What a query with one root field names below it. */
const fieldsOf = (query: string) =>
  readFields(
    query
      .replace(TEXTS, '')
      .replace(ROOT_FIELD, '')
      .match(/\w+|[{}]/g) ?? [],
  );

/** Takes the words up to the closing brace. */
function readFields(words: string[]): Fields {
  const fields: Fields = {};
  let name = '';
  for (let word = words.shift(); word && word !== '}'; word = words.shift()) {
    if (word === '{') fields[name] = readFields(words);
    else {
      name = word;
      fields[name] = {};
    }
  }
  return fields;
}

function pick(answer: unknown, fields: Fields): unknown {
  if (Array.isArray(answer)) return answer.map((each) => pick(each, fields));
  if (!isRecord(answer)) return answer;
  return Object.fromEntries(
    Object.entries(fields).flatMap(([name, below]) => (name in answer ? [[name, pick(answer[name], below)]] : [])),
  );
}

/** Leaves only what the query asks for: a figure that it forgot is missing here as well. */
export const select = (answer: unknown, query: string) => pick(answer, fieldsOf(query));
