/*
 * Tells remote from local disks by comparing the file system type that statfs reports with the
 * Distants table. Each question asks the system afresh and answers false or 0 when statfs fails,
 * so a false from EstDisqueDistant doesn't prove that a disk is local.
 */
#include "foundation/io/OvPartition.h"

#include <linux/magic.h>
#include <sys/vfs.h>

#include "platform/files/Fichiers.h"
#include "platform/system/Processus.h"

namespace {

constexpr Cardinal Distants[] = {NFS_SUPER_MAGIC,  SMB_SUPER_MAGIC, SMB2_SUPER_MAGIC, CIFS_SUPER_MAGIC, AFS_SUPER_MAGIC,
                                 CODA_SUPER_MAGIC, NCP_SUPER_MAGIC, CEPH_SUPER_MAGIC, V9FS_MAGIC};

bool Lire(VueChaine AChemin, struct statfs& AInfos) {
    return !AChemin.empty() && statfs(CheminNatif(AChemin).c_str(), &AInfos) == 0;
}

bool EstDistant(const struct statfs& AInfos) {
    // Some of these numbers have their top bit set; the cast to 32 unsigned bits lets them match a
    // signed f_type.
    return std::find(std::begin(Distants), std::end(Distants), Cardinal(AInfos.f_type)) != std::end(Distants);
}

}  // namespace

bool TOvPartition::EstDisqueDistant(VueChaine AChemin) {
    struct statfs infos;
    return Lire(AChemin, infos) && EstDistant(infos);
}

bool TOvPartition::ProgrammeEstSurDisqueLocal() {
    struct statfs infos;
    return statfs(CheminProcessus().c_str(), &infos) == 0 && !EstDistant(infos);
}

Cardinal TOvPartition::GetVolumeInformation(VueChaine AChemin) {
    struct statfs infos;
    if (!Lire(AChemin, infos) || EstDistant(infos))
        return 0;
    Cardinal moities[2];
    static_assert(sizeof moities == sizeof infos.f_fsid);
    // The parts of f_fsid have no portable names, hence the copy. Halves of 0x12 and 0x30 would
    // give 0x22.
    std::memcpy(moities, &infos.f_fsid, sizeof moities);
    return moities[0] ^ moities[1];
}
