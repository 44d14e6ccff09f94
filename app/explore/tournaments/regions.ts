import type { Option } from '../../ui/options/Option';

/** The parts of the world, by the codes of their countries. Their names are the same in every language. */
export const REGIONS: readonly Option[] = [
  {
    name: 'Asia',
    ID:
      'AE,AF,AM,AZ,BD,BH,BN,BT,CC,CN,CX,CY,GE,HK,ID,IL,IN,IO,JO,JP,KG,KH,KR,KW,KZ,LA,LB,LK,MM,MN,MO,MV,MY,NP,OM,' +
      'PH,PK,PS,QA,SA,SG,TH,TJ,TL,TM,TW,UZ,VN,YE',
  },
  {
    name: 'Europe',
    ID:
      'AD,AT,AX,BE,BG,CH,CZ,DE,DK,EE,ES,FI,FO,FR,GB,GG,GI,GR,HR,HU,IE,IM,IS,IT,JE,LI,LT,LU,LV,MC,MD,MT,NL,NO,PL,' +
      'PT,RO,RU,SE,SI,SJ,SK,SM,TF,TR,UA,VA',
  },
  {
    name: 'America',
    ID:
      'AG,AI,AR,AW,BB,BL,BM,BO,BQ,BR,BS,BZ,CA,CL,CO,CR,CW,DM,DO,EC,FK,GD,GF,GL,GP,GT,GY,HN,HT,JM,KN,KY,LC,MF,MQ,' +
      'MS,MX,NI,PA,PE,PM,PR,PY,SR,SV,SX,TC,TT,US,UY,VC,VE,VG,VI',
  },
  {
    name: 'Oceania',
    ID: 'AS,AU,CK,FJ,FM,GU,KI,MH,MP,NC,NF,NR,NU,NZ,PF,PG,PN,PW,SB,TK,TO,TV,UM,VU,WF,WS',
  },
  {
    name: 'Africa',
    ID:
      'AO,BF,BI,BJ,BW,CF,CM,CV,DJ,DZ,EG,EH,ER,ET,GA,GH,GM,GN,GQ,GW,KE,KM,LS,LY,MA,MG,ML,MR,MU,MW,MZ,NA,NE,NG,RE,' +
      'RW,SC,SD,SH,SN,SO,ST,SZ,TD,TG,TN,TZ,UG,YT,ZA,ZM',
  },
  {
    name: 'Antarctica',
    ID: 'AQ,BV,GS,HM',
  },
];
