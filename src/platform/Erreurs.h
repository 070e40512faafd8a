#pragma once
// The root of every exception of the system, with its message in UTF-16, and the failures that any unit may meet.
// C++ raises nothing by itself on a null access, a bad cast or an index out of range: code that relies on these errors
// tests and throws.
#include <exception>

#include "platform/Types.h"

class Exception : public std::exception {
public:
    explicit Exception(Chaine AMessage);

    const Chaine& Message() const { return FMessage; }
    Chaine NomClasse() const;  // "EConvertError": its own, whatever the type through which it is known
    // The message in UTF-8, for what knows only the standard exception.
    const char* what() const noexcept override { return FMessageUtf8.c_str(); }

protected:
    void ChangerMessage(Chaine AMessage);

private:
    Chaine FMessage;
    std::string FMessageUtf8;
};

// A family member adds its type only: it is caught by its name and carries the message it is given.
#define CLASSE_EXCEPTION(Nom, Base) \
    class Nom : public Base {       \
    public:                         \
        using Base::Base;           \
    }

CLASSE_EXCEPTION(EConvertError, Exception);        // a text that isn't the value asked for
CLASSE_EXCEPTION(ERangeError, Exception);          // a position or a size out of bounds
CLASSE_EXCEPTION(EListError, Exception);           // a duplicate key, an empty stack
CLASSE_EXCEPTION(EArgumentOutOfRange, Exception);  // an argument out of bounds
CLASSE_EXCEPTION(EMathError, Exception);           // a floating-point overflow
CLASSE_EXCEPTION(EZeroDivide, EMathError);         // a division by zero
CLASSE_EXCEPTION(EInvalidCast, Exception);         // an object that isn't of the class asked for
CLASSE_EXCEPTION(EIntfCastError, EInvalidCast);    // an object that lacks the interface asked for
CLASSE_EXCEPTION(EAccessViolation, Exception);     // an operation on no object
CLASSE_EXCEPTION(EAbstractError, Exception);       // an operation that the class should have given
CLASSE_EXCEPTION(EStreamError, Exception);         // a stream that can't be read or written
CLASSE_EXCEPTION(EReadError, EStreamError);
CLASSE_EXCEPTION(EWriteError, EStreamError);
CLASSE_EXCEPTION(EFOpenError, EStreamError);
CLASSE_EXCEPTION(EAbort, Exception);  // a silent end: nobody is told

// An operation refused by the operating system; the message holds the system's own text.
class EOSError : public Exception {
public:
    // AOperation says what was tried; ACode is an errno value.
    EOSError(VueChaine AOperation, int ACode);

    int Code() const { return FCode; }

private:
    int FCode;
};

// Kept out of line, so that the test in front of them stays small.
[[noreturn]] void ErreurAccesNul();    // EAccessViolation
[[noreturn]] void ErreurEtendue();     // ERangeError "Erreur de vérification d'étendue"
[[noreturn]] void ErreurArgument();    // EArgumentOutOfRange "Argument hors limites"
[[noreturn]] void ErreurInterface();   // EIntfCastError "Interface non supportée"
[[noreturn]] void ErreurConversion();  // EInvalidCast "Transtypage de classe incorrect"

// The message and the class of what is being caught, for a log or a trace. To be called inside a catch block.
Chaine MessageExceptionCourante();
Chaine ClasseExceptionCourante();

// A line for those who run the program, on its standard error, which a service's journal keeps. From any thread; never
// raises.
void Consigner(VueChaine ALigne) noexcept;
