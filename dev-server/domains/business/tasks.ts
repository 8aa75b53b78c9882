/*
 * Serves a company's task board from two sides: admins read all projects and tasks of their
 * company, while team members read their own tasks and change the status. Seeding an owner's board
 * draws on that owner's team and projects to replace positions by ids. Member requests go through
 * `ownTasks`, which finds the company through staff.ts and so depends on the account being linked
 * to a member.
 */
import type { TaskProject, TeamTask } from '../../../src/business/tasks/records';
import { dayFrom } from '../../days';
import { choiceField } from '../../fields';
import { writePdf } from '../../files';
import { OwnedRecords } from '../../ownedRecords';
import { Refusal, type Service } from '../../service';
import { scenePath } from '../chat/media';
import { staffOf } from './shared/staff';

const BOARD = '/admin/mini-apps/tasks';
const STATUSES = ['todo', 'in_progress', 'review', 'done'];

/**
 * `taskSeeds` refers to these by position, so their order matters.
 */
const projectSeeds = [
  { name: 'Hôtel des Quais', color: '#0ea5e9' },
  { name: 'Salon du bois', color: '#f59e0b' },
];

/**
 * `dueIn` counts days from now: -1 is yesterday, and null leaves the task without a due date.
 */
type Seed = [title: string, project: number, status: string, priority: string, dueIn: number | null, people: number[]];

/** People are positions in the team; the first of them leads the task. */
const taskSeeds: Seed[] = [
  ['Relever les cotes du hall', 0, 'todo', 'high', 1, [0, 1]],
  ['Commander les appliques', 0, 'in_progress', 'urgent', -1, [0]],
  ['Valider le plan électrique', 0, 'review', 'medium', 3, [0, 4]],
  ['Prévenir la réception', 0, 'done', 'low', -4, [3]],
  ['Dessiner le stand', 1, 'todo', 'medium', 12, [3, 1, 2, 4]],
  ['Réserver la camionnette', 1, 'todo', 'low', null, [0]],
];

export function tasks(service: Service): void {
  const staff = staffOf(service);
  const projects = new OwnedRecords<TaskProject>(service, () => projectSeeds);
  const board = new OwnedRecords<TeamTask>(service, (ownerId) => {
    const team = staff.of(ownerId);
    // Built inside the seeding function, so the PDF is published and the ids are drawn once for
    // each board that is seeded. The first task alone receives them.
    const attachments = [
      { url: scenePath(3), mimetype: 'image/png', original_name: 'hall.png', size_bytes: 184_320 },
      {
        url: service.files.publish(writePdf(['Hall, 14,20 x 6,80 m', 'Plafond 3,10 m'])),
        mimetype: 'application/pdf',
        original_name: 'cotes du hall.pdf',
        size_bytes: 1_572_864,
      },
    ].map((attachment) => ({ id: service.world.nextId(), ...attachment }));
    return taskSeeds.map(([title, project, status, priority, dueIn, people], index) => {
      // Name and colour are copied into the task, so changing a project later would not reach
      // tasks that already exist.
      const { id, name, color } = projects.of(ownerId)[project]!;
      // A lead is marked only where people share a task: [0, 1] makes the owner lead, while [0]
      // marks nobody.
      return {
        title,
        status,
        priority,
        due_date: dueIn === null ? null : dayFrom(service.now(), dueIn),
        project_id: id,
        project_name: name,
        project_color: color,
        assignees: people.map((place, order) => ({
          memberId: team[place]!.id,
          name: team[place]!.name,
          isLead: order === 0 && people.length > 1,
        })),
        attachments: index === 0 ? attachments : [],
      };
    });
  });

  // Includes finished tasks, which the list route filters out itself; a member can therefore set a
  // done task back to another status. An account without a team is refused by `memberOf` before
  // any task is read.
  function ownTasks(userId: number): TeamTask[] {
    const { ownerId, member } = staff.memberOf(userId);
    return board.of(ownerId).filter((task) => task.assignees?.some(({ memberId }) => memberId === member.id));
  }

  service.route('GET', '/tasks/mine', 'user', ({ userId }) => ({
    tasks: ownTasks(userId).filter(({ status }) => status !== 'done'),
  }));
  service.route('PATCH', '/tasks/mine/:id/status', 'user', ({ userId, params, body }) => {
    // Searching among the member's own tasks is what limits changes to assignees. The id arrives
    // as text, and one that is not a number becomes NaN, matches nothing and ends in the 404.
    const task = ownTasks(userId).find(({ id }) => id === Number(params.id));
    if (!task) throw new Refusal(404, "Cette tâche n'est pas la tienne");
    // The value is read before the assignment, so a refused status leaves the task as it was.
    task.status = choiceField(body, 'status', STATUSES);
    return { task };
  });

  service.route('GET', `${BOARD}/projects`, 'admin', ({ userId }) => ({ projects: projects.of(userId) }));
  // For admins the account's own id is the key to the company's records, so no lookup through the
  // staff is needed.
  service.route('GET', `${BOARD}/tasks`, 'admin', ({ userId }) => ({ tasks: board.of(userId) }));
}
