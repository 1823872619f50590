<?xml version="1.0" encoding="utf-8"?>
<!DOCTYPE TS>
<TS version="2.1" language="en" sourcelanguage="en">
<context>
    <name>BUndoCommand</name>
    <message numerus="yes">
        <source>%1: %n photos</source>
        <translation>
            <numerusform>%1: %n photo</numerusform>
            <numerusform>%1: %n photos</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>BatchQueue</name>
    <message numerus="yes">
        <source>Batch %1 complete: %n items.</source>
        <translation>
            <numerusform>Batch %1 complete: %n item.</numerusform>
            <numerusform>Batch %1 complete: %n items.</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>Batch %1 complete: %n items in %2.  %3 seconds per image.</source>
        <translation>
            <numerusform>Batch %1 complete: %n item in %2.  %3 seconds per image.</numerusform>
            <numerusform>Batch %1 complete: %n items in %2.  %3 seconds per image.</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>MultiImageView</name>
    <message numerus="yes">
        <source>and %n others...</source>
        <translation>
            <numerusform>and %n other...</numerusform>
            <numerusform>and %n others...</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>QueueKind</name>
    <message numerus="yes">
        <source>%n versions sent to %1 batch</source>
        <translation>
            <numerusform>%n version sent to %1 batch</numerusform>
            <numerusform>%n versions sent to %1 batch</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>%n versions sent to %1 print batch</source>
        <translation>
            <numerusform>%n version sent to %1 print batch</numerusform>
            <numerusform>%n versions sent to %1 print batch</numerusform>
        </translation>
    </message>
</context>
</TS>
