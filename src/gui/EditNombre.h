#pragma once
#include <QSpinBox>
#include <optional>

// A number that counts once it has been typed whole. Out of its bounds it gives way to the former one or, when it is to be
// limited, becomes the nearest; QSpinBox itself drops the key that goes too far, and makes 25 of 250, or 1 of 12.
class TEditNombre : public QSpinBox {
public:
    explicit TEditNombre(bool ALimiter = false) : FLimiter(ALimiter) { setKeyboardTracking(false); }

protected:
    QValidator::State validate(QString& ATexte, int& APosition) const override;
    void fixup(QString& ATexte) const override;
    // What is typed next takes its place, also in the window's first field.
    void focusInEvent(QFocusEvent* AEvenement) override;

private:
    // Nothing for what nobody would type as a number of the program.
    std::optional<int> Nombre(QString ATexte) const;

    const bool FLimiter;
};
