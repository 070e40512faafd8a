#pragma once
// Data of which each thread has its own, inside one object that several threads use. The data goes with the object, or with
// Nettoyer once its thread has ended.
#include <mutex>

#include "platform/Types.h"

// Something that lives as long as the calling thread.
const std::shared_ptr<void>& TemoinDuThread();

template <class T>
class TStockageParThread {
public:
    // The calling thread's, made at its first call.
    T& GetDonnees() {
        std::lock_guard verrou(FVerrou);
        const std::shared_ptr<void>& thread = TemoinDuThread();
        for (ObjetDeThread& objet : FObjetsParThread) {
            if (objet.Thread.lock() == thread)
                return *objet.Donnees;
        }
        FObjetsParThread.push_back({thread, std::make_unique<T>()});
        return *FObjetsParThread.back().Donnees;
    }

    // Frees the data of threads that have ended.
    void Nettoyer() {
        std::vector<ObjetDeThread> anciens;  // what stays in it is freed after the lock
        std::lock_guard verrou(FVerrou);
        anciens.swap(FObjetsParThread);
        for (ObjetDeThread& objet : anciens) {
            if (!objet.Thread.expired())
                FObjetsParThread.push_back(std::move(objet));
        }
    }

    std::size_t GetNombreThreads() {
        std::lock_guard verrou(FVerrou);
        return FObjetsParThread.size();
    }

private:
    struct ObjetDeThread {
        std::weak_ptr<void> Thread;
        std::unique_ptr<T> Donnees;
    };

    std::mutex FVerrou;
    std::vector<ObjetDeThread> FObjetsParThread;
};
