#pragma once

#include "options/keys/Options.h"
#include "options/list/BaseOptionList.h"

/// A list that is read and written by the typed keys of its table, Option or ExifField, so that types can't mix.
template<template<class> class Key> class TypedList : public BaseOptionList
{
public:
    using BaseOptionList::BaseOptionList;

    /// Returns the default value if the list lacks the option.
    template<class T> T get(const Key<T> &key) const
    {
        bool found = false;
        return read(key, found);
    }
    /// Returns nothing if the list lacks the option.
    template<class T> std::optional<T> held(const Key<T> &key) const
    {
        bool found = false;
        T value = read(key, found);
        return found ? std::optional<T>(std::move(value)) : std::nullopt;
    }
    template<class T, ValueOfOption<T> V> void set(const Key<T> &key, const V &value)
    {
        if constexpr (isArray<T>)
            setVariant(key.id, 0, QVariant::fromValue(value), false);
        else if constexpr (std::same_as<T, QString>)
            setString(key.id, 0, value, false);
        else
            BaseOptionList::set<T>(key.id, 0, T(value), false);
    }
    using BaseOptionList::clear;
    using BaseOptionList::contains;
    template<class T> bool contains(const Key<T> &key) const { return contains(key.id, 0); }
    template<class T> void clear(const Key<T> &key) { clear(key.id, 0); }

    template<class T> static constexpr bool isArray = !OptionValue<T>;
    template<class T> static constexpr int typeOf = isArray<T> ? OptionTable::VariantOption : optionTypeOf<T>;

private:
    template<class T> T read(const Key<T> &key, bool &found) const
    {
        if constexpr (isArray<T>)
            return getVariant(key.id, 0, found).template value<T>();
        else
            return BaseOptionList::get<T>(key.id, 0, found);
    }
};
