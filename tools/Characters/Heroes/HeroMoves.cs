namespace Quellmoor.Characters;

/// <summary>
/// How heroes move; the notation is described at <see cref="Rig"/>. "near" and "far" stand for what the two hands hold,
/// "lying" for how far the hips sink until the body lies on the ground.
/// The lengths are rules of the game: an attack's length is its cooldown.
/// </summary>
public static class HeroMoves
{
    public const string Common = """
        idle 1.6
        hips.y 0~-2.5; torso.r 0~-1.5@.1; head.r 0~2@.2; arm_n.r 0~4@.15; fore_n.r 0~3@.2; arm_f.r 0~-5@.1; skirt.sx 1~1.02@.1
        face= 0:face 1.3:blink 1.42:face

        wait 3.2
        hips.x 0:0 .5:4 1.4:4 1.9:-4 2.8:-4 3.2:0; hips.y 0~-2.5*2; torso.r 0:0 .5:-2 1.4:-2 1.9:2 2.8:2 3.2:0;
        head.r 0:0 .5:-5 1.4:-5 1.9:7 2.8:7 3.2:0
        arm_f.r 0:0 .5:-20 1.4:-20 1.9:0 3.2:0; arm_n.r 0~4*2
        face= 0:face .7:blink .82:face 1.2:blink 1.32:face 2.1:happy 2.8:face

        run .56
        hips.y -9~7@.45*2; torso.r -13~-18@0*2; head.r 10~15@.1*2; leg_n.step 35,26; leg_f.step 35,26@.5
        arm_n.r 34~-34; fore_n.r 0~34; arm_f.r -70~24; fore_f.r -4~44; skirt.r -8~5@.1; skirt.sx 1.1~1.02@0*2; skirt.sy .96~1.04@.5*2

        buff0 .9 once
        hips.y 0:0 .2:-8 .42:4 .7:4 .9:0; torso.r 0:0 .2:-8 .42:5 .7:5 .9:0; head.r 0:0 .2:-8 .42:8 .7:8 .9:0
        arm_n.aim 0:rest .2:-10 .42:-128 .7:-132 .9:rest; fore_n.aim 0:rest .2:20 .42:-158 .7:-160 .9:rest;
        near.aim 0:rest .42:8 .7:6 .9:rest
        arm_f.aim 0:rest .2:30 .42:128 .7:132 .9:rest; fore_f.aim 0:rest .2:40 .42:158 .7:160 .9:rest; far.aim 0:rest .42:-10 .7:-10 .9:rest
        face= 0:blink .4:happy .8:face

        awake 1 once
        hips.y 0:0 .25:-15 .5:-16 .6:5 .8:4 1:0; root.y 0:0 .52:0 .64:20 .8:0; torso.r 0:0 .25:-18 .5:-20 .6:8 .8:6 1:0;
        head.r 0:0 .25:-14 .5:-16 .6:12 1:0
        arm_n.aim 0:rest .25:20 .5:24 .6:-96 .8:-92 1:rest; fore_n.aim 0:rest .25:40 .5:44 .6:-118 .8:-112 1:rest;
        near.aim 0:rest .25:20 .5:14 .6:58 .8:54 1:rest; arm_f.aim 0:rest .25:10 .5:8 .6:118 .8:112 1:rest;
        fore_f.aim 0:rest .25:50 .6:130 .8:126 1:rest
        face= 0:blink .52:angry .9:face

        appear .7 once
        root.y 0:180 .25:0; root.sy 0:1.12 .25:1.08 .33:.82 .48:1.05 .6:1; root.sx 0:.92 .25:.95 .33:1.12 .48:.97 .6:1; all.a 0:0 .06:1
        arm_f.r 0:60 .25:50 .5:0; arm_n.r 0:-40 .25:-30 .5:0; leg_n.foot 0:-8,12 .24:0,0; leg_f.foot 0:2,4 .24:0,0

        dead .9 once
        ground.x 0:0 .46:-58; ground.sx 0:1 .46:2.4; ground.sy 0:1 .46:1.6
        hips.r 0:0 .12:10 .46:86 .55:80 .64:86; hips.x 0:0 .12:-8 .46:-22; hips.y 0:0 .12:8 .26:4 .46:lying .55:-14 .64:lying;
        head.r 0:0 .15:-14 .46:6; torso.r 0:0 .46:-4
        arm_n.r 0:0 .2:70 .46:-20; fore_n.r 0:0 .46:-20; near.aim 0:rest .46:92; arm_f.r 0:0 .2:50 .46:60; leg_n.r 0:0 .2:34 .46:10;
        shin_n.r 0:0 .2:-30 .46:-6; leg_f.r 0:0 .2:44 .46:26; shin_f.r 0:0 .2:-30 .46:-48
        cape.r 0:0 .25:24 .46:2; hair_back.r 0:0 .3:14 .46:2; hair_0.r 0:0 .25:30 .46:6; hair_1.r 0:0 .25:24 .46:6;
        hair_tail.r 0:0 .25:30 .46:14; tail.r 0:0 .46:20
        face= 0:hurt .66:blink

        victory 1.2
        root.y 0:0 .14:0 .32:36 .52:0 1.2:0; root.sy 0:1 .14:.9 .32:1.05 .52:1 .58:.93 .7:1 1.2:1
        arm_n.aim 0:-132 .14:-110 .32:-150 .6:-136 1.2:-132; fore_n.aim 0:-160 .32:-172 .6:-160 1.2:-160; near.aim 0:6 .32:-4 .6:8 1.2:6;
        arm_f.aim 0:60 .14:40 .32:120 .6:70 1.2:60
        leg_n.foot 0:0,0 .16:0,0 .32:-8,10 .5:0,0; leg_f.foot 0:0,0 .16:0,0 .32:6,6 .5:0,0
        face= 0:happy

        idle1 2
        hips.y 0~-2.5*2; head.r 3~7@.1; torso.r 1~3; arm_f.aim 0:92 .25:98 .5:90 .75:98 1:92 2:92;
        fore_f.aim 0:118 .25:156 .5:116 .75:156 1:118 2:118; far.aim 0:-20 .25:14 .5:-20 .75:14 1:-20 2:-20
        face= 0:happy 1.1:face 1.5:blink 1.62:face
        """;

    public static readonly Dictionary<string, string> Of = new()
    {
        ["sword"] = """
            idle0 2.4
            hips.y 0~-2.5; head.r 2~5@.2; arm_n.aim 0:-52 1.2:-48 2.4:-52; fore_n.aim 0:-30 1.2:-26 2.4:-30; near.aim 0:14 1.2:17 2.4:14
            face= 0:face 1.8:blink 1.92:face

            attack0 .6 once
            hips.x 0:0 .16:-12 .26:24 .42:24 .6:0; hips.y 0:0 .16:-3 .26:-6 .42:-6 .6:0; torso.r 0:0 .16:14 .26:-18 .42:-16 .6:0;
            head.r 0:0 .16:-8 .26:12 .42:10 .6:0
            arm_n.aim 0:rest .16:-95 .26:58 .42:50 .6:rest; fore_n.aim 0:rest .16:-110 .26:76 .42:60 .6:rest;
            near.aim 0:rest .16:76 .26:-112 .42:-124 .6:rest
            arm_f.aim 0:rest .16:74 .26:-16 .42:-10 .6:rest; leg_f.foot 0:0,0 .15:-2,0 .21:14,10 .27:27,0 .44:27,0 .52:12,6 .6:0,0
            face= 0:angry .52:face; slash= .2:slash .42:-; slash.a .2:.5 .24:1 .3:1 .42:0

            attack1 .6 once
            hips.x 0:0 .18:-12 .27:32 .42:32 .6:0; hips.y 0:0 .18:-4 .27:-8 .42:-8 .6:0; torso.r 0:0 .18:8 .27:-14 .42:-14 .6:0;
            head.r 0:0 .18:-4 .27:10 .42:10 .6:0
            arm_n.aim 0:rest .18:-66 .27:84 .42:84 .6:rest; fore_n.aim 0:rest .18:50 .27:90 .42:90 .6:rest;
            near.aim 0:rest .18:-82 .27:-92 .42:-92 .6:rest
            arm_f.aim 0:rest .18:60 .27:-50 .42:-46 .6:rest; leg_f.foot 0:0,0 .17:-2,0 .22:16,10 .28:36,0 .44:36,0 .52:16,6 .6:0,0
            face= 0:angry .52:face

            attack2 .85 once
            root.x 0:0 .2:-12 .42:36 .62:36 .85:0; root.y 0:0 .18:0 .31:54 .42:0; hips.y 0:0 .18:-12 .3:0 .42:-13 .6:-9 .85:0;
            torso.r 0:0 .18:-8 .31:16 .42:-24 .6:-20 .85:0; head.r 0:0 .31:-8 .42:16 .6:14 .85:0
            arm_n.aim 0:rest .18:-40 .31:150 .42:46 .6:42 .85:rest; fore_n.aim 0:rest .31:176 .42:64 .6:56 .85:rest;
            near.aim 0:rest .18:60 .31:66 .42:-126 .6:-130 .85:rest
            arm_f.aim 0:rest .31:140 .42:-30 .6:-24 .85:rest; leg_n.foot 0:0,0 .2:0,0 .31:-16,12 .42:-14,0 .64:-14,0 .74:-6,5 .85:0,0;
            leg_f.foot 0:0,0 .2:0,0 .31:12,18 .42:18,0 .64:18,0 .74:8,5 .85:0,0
            face= 0:angry .76:face; slash= .36:slash .58:-; slash.a .36:.5 .4:1 .46:1 .58:0
            """,
        ["mace"] = """
            idle0 2.4
            hips.y 0~-2.5; head.r 2~5@.2; arm_n.aim 0:-50 1.2:-46 2.4:-50; fore_n.aim 0:-26 1.2:-22 2.4:-26; near.aim 0:15 1.2:18 2.4:15
            face= 0:face 1.8:blink 1.92:face

            attack0 .75 once
            hips.x 0:0 .24:-10 .35:18 .52:18 .75:0; hips.y 0:0 .24:3 .35:-12 .52:-10 .75:0; torso.r 0:0 .24:16 .35:-26 .52:-24 .75:0;
            head.r 0:0 .24:-8 .35:18 .52:16 .75:0
            arm_n.aim 0:rest .24:152 .35:44 .52:42 .75:rest; fore_n.aim 0:rest .24:178 .35:62 .52:58 .75:rest;
            near.aim 0:rest .24:58 .35:-124 .52:-128 .75:rest
            arm_f.aim 0:rest .24:130 .35:-20 .52:-14 .75:rest; leg_f.foot 0:0,0 .22:0,0 .29:14,12 .35:24,0 .55:24,0 .65:10,6 .75:0,0
            face= 0:angry .64:face; slash= .29:slash .52:-; slash.a .29:.5 .33:1 .4:1 .52:0

            attack1 .7 once
            hips.x 0:0 .18:-10 .28:26 .5:30 .7:0; hips.y 0:0 .18:-4 .28:-7 .5:-7 .7:0; torso.r 0:0 .18:10 .28:-8 .42:-20 .54:-18 .7:0;
            head.r 0:0 .28:6 .42:12 .7:0
            arm_f.aim 0:rest .18:10 .28:92 .36:92 .5:0 .7:rest; fore_f.aim 0:rest .18:80 .28:92 .36:92 .5:40 .7:rest;
            far.aim 0:rest .28:-2 .5:-2 .7:rest
            arm_n.aim 0:rest .28:-80 .42:74 .54:70 .7:rest; fore_n.aim 0:rest .28:-90 .42:84 .54:78 .7:rest;
            near.aim 0:rest .28:70 .42:-100 .54:-108 .7:rest
            leg_f.foot 0:0,0 .17:-2,0 .23:14,10 .29:30,0 .54:30,0 .62:14,6 .7:0,0
            face= 0:angry .62:face; slash= .35:slash .56:-; slash.a .35:.5 .39:1 .45:1 .56:0

            attack2 .9 once
            root.x 0:0 .22:-10 .46:34 .68:34 .9:0; root.y 0:0 .2:0 .35:70 .46:0; root.sy 0:1 .44:1 .48:.88 .58:1.03 .66:1;
            root.sx 0:1 .44:1 .48:1.08 .58:.98 .66:1
            hips.y 0:0 .2:-14 .34:0 .46:-15 .66:-11 .9:0; torso.r 0:0 .2:-10 .35:20 .46:-28 .66:-24 .9:0;
            head.r 0:0 .35:-8 .46:18 .66:16 .9:0
            arm_n.aim 0:rest .2:-40 .35:154 .46:40 .66:38 .9:rest; fore_n.aim 0:rest .35:180 .46:58 .66:54 .9:rest;
            near.aim 0:rest .2:60 .35:70 .46:-130 .66:-132 .9:rest
            arm_f.aim 0:rest .35:150 .46:-30 .66:-24 .9:rest; leg_n.foot 0:0,0 .22:0,0 .35:-16,14 .46:-15,0 .7:-15,0 .8:-6,5 .9:0,0;
            leg_f.foot 0:0,0 .22:0,0 .35:12,20 .46:19,0 .7:19,0 .8:8,5 .9:0,0
            face= 0:angry .8:face; slash= .4:slash .62:-; slash.a .4:.5 .44:1 .5:1 .62:0
            """,
        ["dagger"] = """
            idle0 2.4
            hips.y 0~-2.5; head.r 2~5@.2; arm_n.aim 0:-66 1.2:-62 2.4:-66; fore_n.aim 0:-152 1.2:-148 2.4:-152; near.aim 0:12 1.2:16 2.4:12
            face= 0:face 1.8:blink 1.92:face

            attack0 .5 once
            hips.x 0:0 .08:-8 .16:20 .27:28 .37:28 .5:0; hips.y 0:0 .16:-7 .37:-7 .5:0; torso.r 0:0 .08:8 .16:-18 .27:-8 .37:-8 .5:0;
            head.r 0:0 .16:12 .27:6 .5:0
            arm_n.aim 0:rest .08:-56 .16:82 .27:-30 .5:rest; fore_n.aim 0:rest .08:36 .16:90 .27:40 .5:rest;
            near.aim 0:rest .08:-40 .16:-94 .27:-70 .5:rest
            arm_f.aim 0:rest .16:0 .27:90 .37:90 .5:rest; fore_f.aim 0:rest .16:70 .27:92 .37:92 .5:rest;
            far.aim 0:rest .16:-50 .27:-94 .37:-94 .5:rest
            leg_f.foot 0:0,0 .07:-2,0 .12:16,8 .17:32,0 .38:32,0 .44:14,6 .5:0,0
            face= 0:angry .42:face

            attack1 .6 once
            hips.x 0:0 .16:-10 .26:22 .42:24 .6:0; hips.y 0:0 .16:2 .26:-8 .42:-8 .6:0; torso.r 0:0 .16:14 .26:-22 .42:-20 .6:0;
            head.r 0:0 .16:-8 .26:14 .42:12 .6:0
            arm_n.aim 0:rest .16:146 .26:34 .42:26 .6:rest; fore_n.aim 0:rest .16:170 .26:60 .42:40 .6:rest;
            near.aim 0:rest .16:44 .26:-128 .42:-136 .6:rest
            arm_f.aim 0:rest .18:150 .3:60 .42:52 .6:rest; fore_f.aim 0:rest .18:170 .3:80 .42:70 .6:rest;
            far.aim 0:rest .18:30 .3:-112 .42:-120 .6:rest
            leg_f.foot 0:0,0 .15:0,0 .2:14,10 .27:26,0 .44:26,0 .52:12,6 .6:0,0
            face= 0:angry .52:face; slash= .2:slash .42:-; slash.a .2:.5 .25:1 .31:1 .42:0

            attack2 .8 once
            root.x 0:0 .2:-20 .3:120 .5:124 .72:0; root.y 0:0 .5:0 .61:44 .72:0; hips.y 0:0 .2:-12 .3:-12 .52:-10 .8:0;
            torso.r 0:0 .2:-20 .3:-30 .52:-26 .8:0; head.r 0:0 .2:18 .3:24 .52:22 .8:0
            arm_n.aim 0:rest .2:-70 .3:60 .52:56 .8:rest; fore_n.aim 0:rest .2:-50 .3:84 .52:80 .8:rest;
            near.aim 0:rest .2:90 .3:-100 .52:-108 .8:rest
            arm_f.aim 0:rest .2:40 .3:-70 .52:-70 .8:rest; fore_f.aim 0:rest .3:-60 .52:-60 .8:rest; far.aim 0:rest .3:110 .52:110 .8:rest
            leg_n.foot 0:0,0 .2:-12,0 .26:-24,6 .3:-22,0 .5:-22,0 .61:-10,8 .72:0,0;
            leg_f.foot 0:0,0 .2:10,0 .26:18,6 .3:22,0 .5:22,0 .61:12,14 .72:0,0
            face= 0:angry .7:face; slash= .24:slash .46:-; slash.a .24:.5 .3:1 .36:1 .46:0
            """,
        ["staff"] = """
            idle0 2.4
            hips.y 0~-2.5; head.r 2~5@.2; arm_n.aim 0:-48 1.2:-45 2.4:-48; fore_n.aim 0:-14 1.2:-10 2.4:-14; near.aim 0:6 1.2:8 2.4:6
            face= 0:face 1.8:blink 1.92:face

            attack0 .7 once
            hips.x 0:0 .22:-10 .34:14 .52:14 .7:0; hips.y 0:0 .22:2 .34:-5 .52:-5 .7:0; torso.r 0:0 .22:10 .34:-12 .52:-10 .7:0;
            head.r 0:0 .22:-4 .34:10 .52:8 .7:0
            arm_n.aim 0:rest .22:-70 .34:72 .52:70 .7:rest; fore_n.aim 0:rest .22:-40 .34:88 .52:86 .7:rest;
            near.aim 0:rest .22:34 .34:-58 .52:-56 .7:rest
            arm_f.aim 0:rest .22:30 .34:-30 .52:-26 .7:rest; leg_f.foot 0:0,0 .2:0,0 .27:10,8 .34:18,0 .54:18,0 .62:8,5 .7:0,0;
            skirt.sx 0:1 .34:1.08 .52:1.06 .7:1
            face= 0:blink .28:angry .62:face

            attack1 .8 once
            hips.y 0:0 .2:-8 .38:5 .6:5 .8:0; torso.r 0:0 .2:-8 .38:6 .6:6 .8:0; head.r 0:0 .2:-10 .38:10 .6:10 .8:0;
            skirt.sx 0:1 .38:1.12 .6:1.1 .8:1
            arm_n.aim 0:rest .2:-30 .38:-134 .6:-138 .8:rest; fore_n.aim 0:rest .2:0 .38:-164 .6:-166 .8:rest;
            near.aim 0:rest .2:16 .38:-6 .6:-8 .8:rest
            arm_f.aim 0:rest .2:20 .38:112 .6:116 .8:rest; fore_f.aim 0:rest .38:140 .6:144 .8:rest
            face= 0:blink .34:angry .7:face

            attack2 .9 once
            root.y 0:0 .2:0 .42:30 .6:32 .75:0; hips.y 0:0 .2:-12 .42:0 .75:-8 .9:0; torso.r 0:0 .2:-12 .42:8 .52:8 .6:-14 .74:-12 .9:0;
            head.r 0:0 .2:-14 .42:8 .6:10 .9:0; skirt.sx 0:1 .42:1.16 .6:1.16 .9:1
            arm_n.aim 0:rest .2:10 .42:-130 .52:-134 .6:66 .74:64 .9:rest; fore_n.aim 0:rest .2:30 .42:-160 .52:-164 .6:86 .74:84 .9:rest;
            near.aim 0:rest .2:0 .42:20 .52:24 .6:-64 .74:-66 .9:rest
            arm_f.aim 0:rest .2:60 .42:120 .52:124 .6:-60 .74:-56 .9:rest; leg_n.foot 0:0,0 .2:0,0 .42:-8,-4 .6:-8,-4 .75:0,0;
            leg_f.foot 0:0,0 .2:0,0 .42:-4,4 .6:-4,4 .75:0,0
            face= 0:blink .4:angry .8:face
            """,
        ["bow"] = """
            idle0 2.4
            hips.y 0~-2.5; head.r 2~5@.2; arm_f.aim 0:72 1.2:75 2.4:72; fore_f.aim 0:88 1.2:91 2.4:88; far.aim 0:4 1.2:7 2.4:4; arm_n.r 0~4
            face= 0:face 1.8:blink 1.92:face

            attack0 .6 once
            hips.x 0:0 .34:-5 .38:-9 .6:0; torso.r 0:0 .2:2 .34:4 .38:-2 .6:0; head.r 0:0 .34:-3 .6:0
            arm_f.aim 0:rest .14:90 .46:90 .6:rest; fore_f.aim 0:rest .14:90 .46:90 .6:rest; far.aim 0:rest .14:0 .46:0 .6:rest
            arm_n.aim 0:rest .08:-70 .18:62 .33:-80 .36:-80 .4:-104 .6:rest; fore_n.aim 0:rest .08:-120 .18:88 .33:93 .36:93 .4:60 .6:rest;
            near.aim 0:-90 .6:-90
            weapon_1= .1:weapon_1 .37:-; weapon_0= .2:drawn .37:weapon_0; face= 0:angry .52:face

            attack1 .7 once
            hips.x 0:0 .4:-6 .45:-10 .7:0; hips.y 0:0 .4:-5 .7:0; torso.r 0:0 .2:10 .4:14 .45:8 .7:0; head.r 0:0 .4:4 .7:0
            arm_f.aim 0:rest .16:122 .52:122 .7:rest; fore_f.aim 0:rest .16:122 .52:122 .7:rest; far.aim 0:rest .16:32 .52:32 .7:rest
            arm_n.aim 0:rest .08:-70 .2:94 .38:-48 .42:-48 .46:-74 .7:rest;
            fore_n.aim 0:rest .08:-120 .2:120 .38:125 .42:125 .46:90 .7:rest; near.aim 0:-58 .7:-58
            weapon_1= .1:weapon_1 .43:-; weapon_0= .22:drawn .43:weapon_0; face= 0:angry .6:face

            attack2 .9 once
            hips.x 0:0 .3:-8 .58:-10 .64:-20 .9:0; hips.y 0:0 .3:-12 .58:-14 .64:-10 .9:0; torso.r 0:0 .3:3 .58:5 .63:-4 .9:0;
            head.r 0:0 .58:-3 .9:0
            arm_f.aim 0:rest .2:90 .72:90 .9:rest; fore_f.aim 0:rest .2:90 .72:90 .9:rest; far.aim 0:rest .2:0 .72:0 .9:rest
            arm_n.aim 0:rest .1:-70 .24:62 .42:-80 .58:-84 .63:-120 .9:rest; fore_n.aim 0:rest .1:-120 .24:88 .42:93 .58:94 .63:40 .9:rest;
            near.aim 0:-90 .9:-90
            leg_n.foot 0:0,0 .1:0,0 .2:-12,6 .3:-18,0 .74:-18,0 .82:-8,5 .9:0,0;
            leg_f.foot 0:0,0 .2:0,0 .26:6,5 .32:12,0 .76:12,0 .84:5,4 .9:0,0
            weapon_1= .12:weapon_1 .59:-; weapon_0= .26:drawn .59:weapon_0; face= 0:angry .8:face
            """,
    };
}
