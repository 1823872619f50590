#pragma once

/// How a metadata option stands in the standard XMP namespaces; its description names the property.
/// Keywords, categories and the GPS group have steps of their own and none of these forms.
enum class XmpForm : unsigned char {
    None,
    Text,
    LanguageText,  ///< a language alternative; the option's text is the language, "|" and the words
    OrderedList,   ///< an array; the option's text separates the items by ","
    UnorderedList,
    ContactField,  ///< a field of the creator's contact structure
    Date,
    ReadOnlyDate,
    Number,
    ColorLabel,    ///< a colour's name; the option holds 0 to 5
};
