/** Asks the app and waits for its answer. */
const askApp = (eventType, params) =>
  new Promise((resolve) => {
    hearApp((answer) => answer.eventType === eventType && resolve(answer.params));
    tellApp({eventType, ...params});
  });

const base64Of = (file) =>
  new Promise((resolve) => {
    const reader = new FileReader();
    reader.onload = () => resolve(reader.result.split(',')[1]);
    reader.readAsDataURL(file);
  });

document.addEventListener('DOMContentLoaded', async () => {
  const main = document.querySelector('main');
  const {report: reportId, name} = main.dataset;
  const asFile = (ending) => ({reportId, reportTitle: name + ending});
  const [edit, memo, send] = ['edit', 'memo', 'send'].map((id) => document.getElementById(id));

  edit.onclick = () => tellApp({eventType: 'editReport'});
  memo?.addEventListener('click', () =>
    tellApp({eventType: 'editReportRemark', report_id: reportId, report_name: name}),
  );
  send.onclick = () => tellApp({eventType: 'shareReportFile', ...asFile('.pdf')});

  // When the text file is there, the report counts as stored. So it is sent last.
  let {statusCode} = await askApp('reportFileExist', asFile('.txt'));
  if (statusCode !== 0) {
    const file = await fetch(`/pages/reports/${reportId}.pdf`);
    await askApp('transferReportData', {
      ...asFile('.pdf'),
      reportData: await base64Of(await file.blob()),
      isBase64: true,
    });
    ({statusCode} = await askApp('transferReportData', {...asFile('.txt'), reportData: main.textContent}));
  }
  send.disabled = statusCode !== 0;
});
