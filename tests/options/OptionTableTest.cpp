#include "Tables.h"
#include "support/TestMain.h"

class OptionTableTest : public QObject
{
    Q_OBJECT

private slots:
    void keysAndNamesAreUniqueByOwner();
    void layoutPacksByWidth();
    void catalogueStandsInBothTables();
    void optionsStayAsFilesHoldThem();
    void optionsChangeTheirStepOfThePicture();
};

static bool addText(OptionTable &table, int id, int owner, const QString &name)
{
    return table.addString(id, owner, name, name, "Group", "", "", "", 0);
}

void OptionTableTest::keysAndNamesAreUniqueByOwner()
{
    OptionTable table;
    QVERIFY(addText(table, 5, 0, "a"));
    QVERIFY(addText(table, 5, 7, "a"));
    QVERIFY(!addText(table, 6, 0, "a"));
    QVERIFY(!addText(table, 5, 7, "b")); // a plug-in that uses an id twice
    QVERIFY(addText(table, 6, 0, "b"));
    QVERIFY(addText(table, 100000, 0, "far"));
    QCOMPARE(table.count(), 4);
    QCOMPARE(table.lookUp(5, 7), 1);
    QCOMPARE(table.lookUp(100000, 0), 3);
    QCOMPARE(table.lookUp(7, 0), -1);
    QCOMPARE(table.lookUp(-1, 0), -1);
    QCOMPARE(table.idFromName("b", 0), 6);
    QCOMPARE(table.idFromName("b", 7), -1);

    for (int id = 10; table.checkGrowth(); ++id)
        QVERIFY(addText(table, id, 1, QString::number(id)));
    QCOMPARE(table.count(), 2048);
    QVERIFY(!addText(table, 9, 1, "too many"));
}

void OptionTableTest::layoutPacksByWidth()
{
    OptionTable table;
    const auto offset = [&](int id) { return table.place(id, 0).offset; };
    for (int id : {1, 2, 3})
        table.addBool(id, 0, QString::number(id), "", "", "", "", false, 0);
    addText(table, 4, 0, "s1");
    table.addInt(5, 0, "i", "", "", "", "", 7, 0);
    table.addVariant(6, 0, "v", "", "", "", "", 1, 0);
    table.addDouble(7, 0, "d", "", "", "", "", 0.5, 0);
    // Added by a plug-in.
    table.addDouble(8, 3, "strength", "Strength", "Noise", "How much", "NoiseFilter", 0.5, OptionNeedsPreview);
    table.finalize();
    QCOMPARE(offset(3), 2);
    QCOMPARE(offset(4), 4);
    QCOMPARE(offset(6), 8);
    QCOMPARE(offset(5), 12);
    QCOMPARE(offset(7), 16);
    QCOMPARE(table.staticBlockSize(), 32);
    QCOMPARE(table.defaultList()->count(), 8);
    const OptionDefinition &made = *table.definition(8, 3);
    QCOMPARE((QStringList{made.name, made.displayName, made.group, made.groupKey, made.description, made.filter, QString::number(made.flags), made.defaultValue.toString()}).join(", "),
             "strength, Strength, Noise, Noise, How much, NoiseFilter, 4096, 0.5");

    OptionTable none;
    none.finalize();
    QCOMPARE(none.staticBlockSize(), 8);
}

void OptionTableTest::catalogueStandsInBothTables()
{
    buildOptionTables();
    const OptionTable &factory = *OptionList::s_table;
    const OptionTable &zero = *OptionList::s_ZeroTable;
    QCOMPARE(factory.count(), 176); // in profiler mode, there are two more
    QVERIFY(factory.sameLayout(zero));

    const BaseOptionList &defaults = *factory.defaultList();
    const BaseOptionList &zeros = *zero.defaultList();
    QCOMPARE(defaults.getInt("newsharpen"), 100);
    QCOMPARE(zeros.getInt("newsharpen"), 0);
    QCOMPARE(defaults.getDouble("version"), 8.199999809265137);
    QCOMPARE(defaults.getString("GPSVersionID"), "2.0.0.0");
    QCOMPARE(zeros.getString("GPSVersionID"), "");
    bool found = false;
    QCOMPARE(myVarToString(defaults.getVariant(167, 0, found)), "4,1,1,1,1,1");
    const auto points = defaults.getVariant(160, 0, found).value<int2Array>();
    QCOMPARE(points.rows(), 4);
    QCOMPARE(points.columns(), 20);
    QCOMPARE(points.get(1, 3), 65535);
    QCOMPARE(defaults.getDescription("GPSAltitude"), "exif:GPSAltitude");

    int metadata = 0;
    for (const char *const *name = OptionList::metadataNames; *name; ++name, ++metadata)
        QVERIFY2(factory.idFromName(*name, 0) >= 0, *name);
    QCOMPARE(metadata, 52);
    for (int slot = 0; slot < factory.count(); ++slot)
        metadata -= factory.definition(slot)->flags & OptionIsMetadata ? 1 : 0;
    QCOMPARE(metadata, 0);
}

/// Names and ids are stored in catalogs, sidecars and presets, and the default determines the look of photos without
/// the option. One line per group: id, name, default, the neutral value if it is different, and the XMP property. M:
/// only in the main layer, H: never offered for copying, D: not taken from default settings, P: needs new previews, G:
/// layers show the value of the main layer, F: layers start with this value, L: a list, B: in the metadata browser.
void OptionTableTest::optionsStayAsFilesHoldThem()
{
    buildOptionTables();
    const struct { char letter; unsigned flags; } marks[] = {{'M', OptionNotLayered}, {'H', OptionNotInPresets | OptionInternal}, {'D', OptionNotFromDefaults},
        {'P', OptionNeedsPreview | OptionNeedsPreviewToo}, {'G', OptionGlobal}, {'F', OptionFromMainLayer}, {'L', OptionIsList}, {'B', OptionIsBrowsable}};
    QStringList options;
    QString group;
    for (int slot = 0; slot < OptionList::s_table->count(); ++slot) {
        const OptionDefinition &option = *OptionList::s_table->definition(slot);
        const QString value = variantToString(option.defaultValue), zero = variantToString(OptionList::s_ZeroTable->definition(slot)->defaultValue);
        if (group != option.groupKey)
            options += (group = option.groupKey) + ':';
        options += QString("%1 %2=%3").arg(option.id).arg(option.name, value);
        if (zero != value)
            options.last() += '/' + zero;
        QString letters;
        for (const auto &[letter, flags] : marks)
            if (option.flags & flags)
                letters += letter;
        if (!letters.isEmpty())
            options.last() += ' ' + letters;
        if (option.flags & OptionIsMetadata && option.description.contains(':') && !option.description.contains('<'))
            options.last() += ' ' + option.description;
    }
    const QString expected = R"(
        nogroup:; 0 optionchanged=false H; 1 hasSettings=false H; 341 metaDirty=false H; 4 version=8.199999809265137 H;
        Color Management:; 33 colormode=1 MPF; 34 workingspace=2 MPF;
        White Balance:; 37 whiteauto=false P; 38 whitetype=8 PF; 39 lwhitetype=8 H; 40 lmr=1 HF; 41 lmb=1 HF; 43 whitered=65384 HPF; 44 whitegreen=65384 HPF;
        45 whiteblue=65384 HPF; 150 whiteowbr=0 HPF; 151 whiteowbb=0 HPF;
        Exposure:; 30 autolevel=false MPF; 31 shadowval=0.2 MPF; 32 highlightval=0.2 MPF; 46 exposureval=0 P; 48 highlightrecval=0 P;
        49 highlightrecthresh=0 P; 216 blackPoint=0 P; 53 fillamount=0 P; 54 fillrange=0.25 P;
        Rotation:; 62 autorotate=0 MD; 63 rotateangle=0 MP;
        Sharpening:; 69 sharpensense=6 P; 71 newsharpen=100/0 P; 72 sharpenon=false P;
        Noise Reduction:; 172 bnn_enabled=false P; 173 bnn_auto=false MP; 176 bnn_profile= M; 194 bnn_currentprofile= MH; 175 bnn_turbo=true P;
        174 bnn_coarse=false P; 177 bnn_lstrength=10 P; 179 bnn_lsmooth=10 P; 178 bnn_lcontrast=10 P; 180 bnn_cstrength=10 P; 182 bnn_csmooth=10 P;
        181 bnn_ccontrast=10 P; 183 bnn_usmamount=0 P; 184 bnn_usmradius=1.2 P;
        Auto Correction:; 224 pcenabled=false P; 225 pctintmeta=2 PF;
        Noise Removal:; 220 PCNOn=false P; 221 PCNPreset=0 P; 222 PCNStrength=60 P; 223 PCNDetail=10 P;
        Color Balance:; 84 red=0 P; 86 green=0 P; 158 blue=0 P; 80 sat=0 P;
        Exposure:; 85 cont=0 P;
        Color Balance:; 82 hue=0 P; 81 vibe=0 P; 185 useHSL=false P; 186 useHSV=true P;
        Layers:; 195 invertRegions=false P; 210 layerOpacity=1 P;
        Selective Color:; 227 selective_color= P;
        Curves:; 67 curveson=false P; 162 curves_m_cn=4,1,2,2,2,2 P;
        161 curves_m_cy=4,20,0,65535,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,65535,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,65535,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,65535,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0 P;
        160 curves_m_cx=4,20,0,65535,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,65535,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,65535,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,65535,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0 P;
        167 curves_m_imid=4,1,1,1,1,1 P; 166 curves_m_olo=4,1,0,0,0,0 P; 164 curves_m_ilo=4,1,0,0,0,0 P; 163 curves_m_ihi=4,1,65535,65535,65535,65535 P;
        165 curves_m_ohi=4,1,65535,65535,65535,65535 P;
        White Balance:; 87 kelvin=5000 PF; 88 tint=0 PF; 89 okelvin=5000 HPF; 90 otint=0 HPF; 91 lkelvin=5000 HPF; 92 ltint=0 HPF; 93 ckelvin=5000 HPF;
        94 ctint=0 HPF;
        Crop:; 97 cropon=false MP; 99 croplocked=true M; 104 cropstyle=0 MP; 102 cropleft=-1 MP; 103 croptop=-1 MP; 101 cropheight=2/1 MP;
        100 cropwidth=3/1 MP; 105 cropdpi=-1 MH; 240 cropstickydpi=-1 MH; 241 cropstickyx=-1 MP; 242 cropstickyy=-1 MP; 98 cropmenuitem= M;
        106 croppercent=1/0 MH;
        IPTC:; 126 Date= MGB photoshop:DateCreated; 127 DigitizedDateTime= MG exif:DateTimeDigitized; 128 title= MG dc:title;
        129 Priority= MG photoshop:urgency; 130 Category= MGL photoshop:Category; 131 SupplementalCategory= MGL photoshop:SupplementalCategories;
        132 creator= MGB dc:creator; 133 AuthorsPosition= MG photoshop:AuthorsPosition; 134 rights= MGB dc:rights; 135 Credit= MGB photoshop:Credit;
        136 description= MG dc:description; 137 CaptionWriter= MG photoshop:CaptionWriter; 138 City= MGB photoshop:City; 139 State= MGB photoshop:State;
        140 Country= MGB photoshop:Country; 141 CountryCode= MG Iptc4xmpCore:CountryCode; 142 Headline= MG photoshop:Headline;
        143 Instructions= MG photoshop:Instructions; 144 TransmissionReference= MGB photoshop:TransmissionReference; 145 Source= MGB photoshop:Source;
        146 subject= MG dc:subject; 228 IntellectualGenre= MGB Iptc4xmpCore:IntellectualGenre; 229 CiAdrCity= MG Iptc4xmpCore:CreatorContactInfo:CiAdrCity;
        230 CiAdrCtry= MG Iptc4xmpCore:CreatorContactInfo:CiAdrCtry; 231 CiAdrExtadr= MG Iptc4xmpCore:CreatorContactInfo:CiAdrExtadr;
        232 CiAdrPcode= MG Iptc4xmpCore:CreatorContactInfo:CiAdrPcode; 233 CiAdrRegion= MG Iptc4xmpCore:CreatorContactInfo:CiAdrRegion;
        334 CiEmailWork= MG Iptc4xmpCore:CreatorContactInfo:CiEmailWork; 335 CiTelWork= MG Iptc4xmpCore:CreatorContactInfo:CiTelWork;
        336 CiUrlWork= MG Iptc4xmpCore:CreatorContactInfo:CiUrlWork; 337 UsageTerms= MGB xmpRights:UsageTerms; 338 Location= MGB Iptc4xmpCore:Location;
        339 SubjectCode= MGB Iptc4xmpCore:SubjectCode; 340 Scene= MGB Iptc4xmpCore:Scene;
        Metadata:; 2 tag=0 MGB; 170 keywordlist= MGLB; 171 rating=0 MGB xap:Rating; 226 label=0 MGB xap:Label;
        Lens Correction:; 107 warpon=false MP; 197 warpa=0 MDP; 198 warpb=0 MDP; 199 warpc=0 MDP; 112 warpresize=true MP; 111 warpfocal=0 MDP;
        200 warpcaon=false MP; 201 warpcarc=0 MP; 202 warpcaby=0 MP; 203 vignetteon=false MP; 204 vignetterad=50 MP; 205 vignetteamt=0.5 MP;
        108 profilemake=Manufacturer MDP; 109 profilemodel=Model MDP; 110 profilelens=Lens MDP;
        Metadata:; 207 lens=Lens MGB;
        GPS:; 1100 GPSVersionID=2.0.0.0/ MG exif:GPSVersionID; 1102 GPSLatitude= MG exif:GPSLatitude; 1104 GPSLongitude= MG exif:GPSLongitude;
        1105 GPSAltitudeRef=0 MG exif:GPSAltitudeRef; 1106 GPSAltitude= MG exif:GPSAltitude; 1107 GPSTimeStamp= MG exif:GPSTimeStamp;
        1108 GPSSatellites= MG exif:GPSSatellites; 1109 GPSStatus=A MG exif:GPSStatus; 1110 GPSMeasureMode= MG exif:GPSMeasureMode; 1129 GPSDateStamp= MG;
        1118 GPSMapDatum= MG exif:GPSMapDatum; 1128 GPSAreaInformation= MG exif:GPSAreaInformation; 1127 GPSProcessingMethod= MG exif:GPSProcessingMethod;
        Mirror:; 208 bMirrorOn=false MP; 209 bInvertOn=false P;
        RAW Noise:; 400 rn_enabled=true MP; 401 rn_smooth_enabled=false MP; 402 rn_threshold=0 MP; 403 rn_limit=50/0 MP;
        Local Contrast:; 410 lc_enabled=false MP; 411 lc_radius=20/0 MP; 412 lc_strength=30/0 MP; 413 lc_debug=false MP;
        Color Management:; 214 enableInputProfile=false MPF; 215 inputProfile= MPF;
        Redeye:; 414 redeyeSize=20/5 P; 415 redeyeTrack= HP; 416 redeyeTrackStra= HP; 417 redeyeTrackCrop= HP; 418 redeyeEnable=true HP)";
    QCOMPARE(options, expected.simplified().split("; "));
}

/// An option must name the pipeline step that reads it. Otherwise its slider would have no visible
/// effect. Sorted by the displayed name of the step.
void OptionTableTest::optionsChangeTheirStepOfThePicture()
{
    buildOptionTables();
    QMap<QString, QStringList> steps;
    for (int slot = 0; slot < OptionList::s_table->count(); ++slot)
        if (const OptionDefinition &option = *OptionList::s_table->definition(slot); !(option.flags & OptionIsMetadata))
            steps[option.filter] += option.displayName;
    QStringList lines;
    for (const auto &[step, options] : steps.asKeyValueRange())
        lines += (step + ": " + options.join(", ")).simplified();
    const QString expected = R"(
        : optionchanged, hasSettings, metaDirty, version, Auto Rotate, Invert Layers;
        AutoCorrection: Auto Correction, Auto Correction Tint Control;
        AutoLevel: Auto-Level, Auto-Level Shadow Value, Auto-Level Highlight Value;
        CameraRgbToWorkingspace_Rendered: Color Management Mode, Enable Input ICC Profile, Input ICC Profile;
        CloneLayer: Layer Opacity;
        Color: Red Level, Green Level, Blue Level, Saturation, Hue, Vibrance, Use HSL, Use HSV;
        Crop: Enable Cropping, Lock Aspect, Crop Type, Crop Left, Crop Top, Crop Height, Crop Width, Pixels Per Unit, Pixels Per Unit, Crop Sticky X, Crop
        Sticky Y, Crop Preset, Crop Percentage;
        Curves: Apply Curves, Curve Points, Curves Y Points, Curves X Points, Curves Gamma Points, Curves Output Min Level, Curves Input Min Level, Curves
        Input Max Level, Curves Output Max Level;
        Exposure: Exposure Adjustment, Highlight Recovery Threshold, Black Point, Contrast;
        FillLight: Fill Light Value, Fill Light Range;
        Highlights: Highlight Recovery Value;
        Invert: Invert;
        LabToRgb: Working Space;
        Mirror: Mirror;
        NoiseReduction: Noise Reduction, Auto Profile, Profile Name, noisereduction, Turbo Mode, Coarse Processing, Luma Strength, Luma Smoothness, Luma
        Contrast, Chroma Strength, Chroma Smoothness, Chroma Contrast, Unsharp Mask Amount, Unsharp Mask Radius;
        NoiseRemoval: Enable Noise Removal, Preset, Strength, Details;
        Positive Vignette: Enable Vignette, Vignette Radius, Vignette Amount;
        RawNoise: RAW De-Noise Enabled, RAW Noise Smoothing Enabled, RAW De-Noise Threshold, RAW De-Noise Blending;
        Redeye: Redeye Size, Redeye Removal Track, Redeye Removal Track Stra, Redeye Removal Track Crop, Enable Redeye Removal;
        SelectiveColor: Color Correction;
        Sharpen: Sensitivity, Sharpening Level, Sharpening;
        SpatialDistortion: Rotate Angle, Enable Lens Correction, 3rd order coefficient (a), 2nd order coefficient (b), 1st order coefficient (c), Resize,
        Focal Length, Enable CA Correction, CA: Red/Cyan shift, CA: Blue/Yellow shift, Make, Model, Lens;
        USM: Local Contrast Enabled, Local Contrast Radius, Local Contrast Strength, Local Contrast Debug;
        WhiteBalance: Enable Auto White Balance, White Balance Preset, lwhitetype, Red Gain, Blue Gain, Red, Green, Blue, Click B/R, Click B/G, Color
        Temperature, Color Tint, okelvin, otint, lkelvin, ltint, ckelvin, ctint)";
    QCOMPARE(lines, expected.simplified().split("; "));
}

GLINTMARK_TEST(OptionTableTest)
#include "OptionTableTest.moc"
